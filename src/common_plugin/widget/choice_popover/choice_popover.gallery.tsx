/*
 * Shows the choice popover and the status filter in the states worth looking at, each behind a
 * button that serves as the popover's anchor. Two small components hold what was chosen: one keeps
 * a plain string, the other a whole filter, which it replaces with the one that `show` resolves
 * to. The button's text comes from that state, so a choice is visible after the popover closes.
 */
import type { ComponentChildren } from 'preact';
import { useState } from 'preact/compat';
import { wait } from '@/toolkit/wait';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { showChoicePopover } from './show_choice_popover';
import { StatusFilter, type StatusFilterItem } from './status_filter';

/**
 * Counts from 1: a count of 3 gives names that end in 1, 2 and 3.
 */
const numbered = (name: string, count: number) =>
  Array.from({ length: count }, (_, row) => `${name} ${row + 1}`);

interface ChoiceProps {
  choices: string[];
  noteOf?: (choice: string) => string;
  rowHeight?: number;
  title?: string;
  direction?: 'right';
}

function Choice({ choices, ...options }: ChoiceProps) {
  const [chosen, setChosen] = useState(choices[0]);
  const open = async (button: Element) => {
    const isChosen = (choice: string) => choice === chosen;
    const choice = await showChoicePopover(button, { choices, isChosen, textOf: String, ...options });
    // Null means that the popover closed without a choice, so the button keeps its text.
    if (choice !== null) setChosen(choice);
  };
  return <Button onTap={open}>{chosen}</Button>;
}

const Button = (props: { onTap: (button: Element) => void; children: ComponentChildren }) => (
  <button type="button" style={{ marginLeft: 200 }} onClick={(event) => props.onTap(event.currentTarget)}>
    {props.children}
  </button>
);

const statuses = new StatusFilter<StatusFilterItem>({
  filterItems: ['全部', '待提交', '待审核', '已出库'].map((title) => ({ title })),
});
/**
 * Lives outside the component, and its copies share one map of loaded lists: the delay below shows
 * at the first opening of an item, not at later ones.
 */
const types = new StatusFilter<StatusFilterItem>({
  filterItems: [
    { title: '全部类型' },
    { title: '报损出库', hasSubItems: true },
    { title: '其他出库', hasSubItems: true },
  ],
  async loadSubItems({ title }) {
    await wait(300);
    // Three rows fit the list, while 30 exceed the 12 in view and scroll. The ids start at 0 under
    // each item, so they are unique just within it.
    return numbered(title, title === '报损出库' ? 3 : 30).map((reason, id) => ({ title: reason, id }));
  },
});

function Filter({ initial }: { initial: StatusFilter }) {
  const [filter, setFilter] = useState(initial);
  return (
    <Button onTap={async (button) => setFilter((await filter.show(button)) ?? filter)}>
      {filter.selectedFilterItem?.title ?? '筛选'} {filter.subselectedFilterItem?.title}
    </Button>
  );
}

export default {
  title: 'Choice popover',
  states: {
    'a few': () => <Choice choices={['瓶', '箱', '托']} />,
    'with a title, at the right': () => (
      <Choice choices={['瓶', '箱', '托']} title="选择单位" direction="right" />
    ),
    'with two lines to a row': () => (
      <Choice choices={['标准配方', '豪华配方']} noteOf={(name) => `编号 ${name.length}`} rowHeight={64} />
    ),
    'more than eight': () => <Choice choices={numbered('报损原因', 20)} title="选择报损原因" />,
    'status filter': () => <Filter initial={statuses} />,
    'status filter on two levels': () => <Filter initial={types} />,
  },
} satisfies GalleryEntry;
