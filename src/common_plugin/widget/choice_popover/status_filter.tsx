import { useRef, useState } from 'preact/compat';
import type { Anchor, Layer } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { useRedraw } from '@/toolkit/use_redraw';
import { type PopoverDirection, showPopover } from '../ui_kits/popover/show_popover';
import { ChoiceList } from './choice_list';
import style from './status_filter.module.css';

/** A choice of a filter. Features add what they need of it. */
export interface StatusFilterItem {
  readonly title: string;
  /** Whether it opens a second list in place of being chosen itself. */
  readonly hasSubItems?: boolean;
}

export interface StatusFilterSubItem {
  readonly title: string;
  readonly id: number | bigint;
}

type SubItems = readonly StatusFilterSubItem[];

/**
 * A list to filter by, on one level or two, with what is chosen in it. Items of the same title are the same.
 *
 *     const status = await state.status.show(button);
 *     if (status) dispatch(ListAction.filter({ status })); // status.selectedFilterItem
 */
export class StatusFilter<Item extends StatusFilterItem = StatusFilterItem> {
  readonly filterItems: readonly Item[] = [];
  readonly selectedFilterItem: Item | null = null;
  /** What is chosen below the selected item. */
  readonly subselectedFilterItem: StatusFilterSubItem | null = null;
  /** By the title of the item above them; copies of the filter share what has been loaded. */
  readonly subFilterItems = new Map<string, SubItems>();
  /** Asked once for each item that has a second list, with an element of the popover; again after null. */
  readonly loadSubItems?: (item: Item, anchor: Anchor) => Promise<SubItems | null>;

  constructor(values: Partial<Omit<StatusFilter<Item>, 'show'>>) {
    Object.assign(this, values);
  }

  /** Lets the user choose beside an element: the filter with his choice, or null when he leaves it as it is. */
  show(
    anchor: Anchor,
    { direction, minWidth = 160 }: { direction?: PopoverDirection; minWidth?: number } = {},
  ) {
    return showPopover<StatusFilter<Item>>(
      anchor,
      (popover) => <StatusFilterWidget filter={this} popover={popover} />,
      { direction, barrierColor: 'transparent', constraints: { minWidth, minHeight: 88 } },
    );
  }
}

interface Props<Item extends StatusFilterItem> {
  filter: StatusFilter<Item>;
  popover: Layer<StatusFilter<Item>>;
}

const look = { rowHeight: 48, rowsInView: 12, textOf: ({ title }: { title: string }) => title };

function StatusFilterWidget<Item extends StatusFilterItem>({ filter, popover }: Props<Item>) {
  const [selected, setSelected] = useState(filter.selectedFilterItem);
  const redraw = useRedraw();
  const box = useRef<HTMLDivElement>(null);
  const answer = (subselectedFilterItem: StatusFilterSubItem | null, selectedFilterItem = selected) =>
    popover.close(copyWith(filter, { selectedFilterItem, subselectedFilterItem }));
  const choose = async (item: Item) => {
    if (!item.hasSubItems) return answer(null, item);
    setSelected(item);
    if (filter.subFilterItems.has(item.title)) return;
    const items = await filter.loadSubItems?.(item, box.current);
    if (items) filter.subFilterItems.set(item.title, items);
    redraw();
  };
  const isKept = selected?.title === filter.selectedFilterItem?.title;
  const subItems = (selected && filter.subFilterItems.get(selected.title)) ?? [];
  return (
    <div ref={box} className={style.levels}>
      <ChoiceList
        {...look}
        choices={filter.filterItems}
        isChosen={({ title }) => title === selected?.title}
        hasMore={({ hasSubItems }) => hasSubItems}
        onChoose={choose}
      />
      {subItems.length > 0 && (
        <ChoiceList
          {...look}
          key={selected?.title}
          label={selected?.title}
          choices={subItems}
          isChosen={({ title }) => isKept && title === filter.subselectedFilterItem?.title}
          onChoose={(subItem) => answer(subItem)}
        />
      )}
    </div>
  );
}
