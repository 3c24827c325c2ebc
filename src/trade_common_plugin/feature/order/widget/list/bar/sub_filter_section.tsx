/*
 * Draws one group of the filter sheet: a heading with the title of the choice, and below it the
 * control that fits the group's kind. Fixed options become tiles, a long list from the server
 * opens its own sheet, and dates use the time range widget. The sections keep no choice of their
 * own to show; they report an option or null upwards and are drawn again from what comes back.
 * Null stands for 全部 throughout.
 */
import { useRef } from 'preact/compat';
import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import {
  TimeRangeFilter,
  TimeRangeFilterMode,
} from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { TimeRangeFilterWidget } from '@/common_plugin/widget/time_range_filter/time_range_filter_widget';
import { copyWith } from '@/toolkit/page_store';
import type {
  KQTradeListSubFilter,
  KQTradeListSubFilterDate,
  KQTradeListSubFilterOption,
  KQTradeListSubFilterPageLoad,
  SubFilterGroup,
} from '../../../model/list/sub_filter';
import { choosePageLoaded } from './page_load_modal';
import style from './sub_filter_section.module.css';

interface Props<Group> {
  group: Group;
  /** Null: the group restricts nothing. */
  chosen: KQTradeListSubFilterOption | null;
  onSelect: (option: KQTradeListSubFilterOption | null) => void;
}

const ALL = '全部';

/**
 * The tile 全部 has the index -1, which is also what findIndex gives when no option matches, so it
 * is marked without a case of its own. The way back works alike: options[-1] is undefined and
 * becomes null. With three options the tiles are -1, 0, 1 and 2.
 */
const KQTradeListSubFilterSection = ({ group, chosen, onSelect }: Props<KQTradeListSubFilter>) => (
  <SegmentedControl
    label={group.title}
    look="tiles"
    segments={[[-1, ALL], ...group.options.map(({ title }, index) => [index, title] as const)]}
    selected={group.options.findIndex(({ value }) => value === chosen?.value)}
    onSelect={(index) => onSelect(group.options[index] ?? null)}
  />
);

/** What is chosen from the server's long list stands in the heading; neither tile is marked then. */
function KQTradeListSubFilterPageLoadSection({
  group,
  chosen,
  onSelect,
}: Props<KQTradeListSubFilterPageLoad>) {
  // The sheet needs an element on the page as its anchor, and the segmented control hands over
  // only the key of the tile.
  const box = useRef<HTMLDivElement>(null);
  const select = async (key: 'all' | 'choose') => {
    if (key === 'all') return onSelect(null);
    const option = await choosePageLoaded(box.current, group, chosen);
    if (option) onSelect(option);
  };
  return (
    <div ref={box}>
      <SegmentedControl
        label={group.title}
        look="tiles"
        segments={[
          ['all', ALL],
          ['choose', group.modalTitle],
        ]}
        selected={chosen ? null : 'all'}
        onSelect={select}
      />
    </div>
  );
}

/**
 * One object for the whole module, since the date section recognises this mode by identity. Built
 * anew on each render, it would no longer equal the mode held in an earlier value.
 */
const allTimes = { ...TimeRangeFilterMode.all, title: ALL };

function KQTradeListSubFilterDateSection({ group, chosen, onSelect }: Props<KQTradeListSubFilterDate>) {
  const modes = [allTimes, ...group.modes];
  // A chosen option carries its whole time range as its value; without one, a fresh range over all
  // times stands in.
  const value =
    (chosen?.value as TimeRangeFilter) ?? new TimeRangeFilter({ modes, mode: allTimes, byDay: true });
  /** "重置" leaves it as it is. */
  const lastChoice = useRef(value);
  const change = (next: TimeRangeFilter) => {
    // Days of one's own begin with those of the choice before.
    const begins = next.mode.days === 'own' && next.mode !== value.mode;
    // Only the step into own days takes over a start and end. If the clerk goes from a preset
    // period to own days, the fields begin with the days of that preset; a later edit keeps the
    // same mode and passes through unchanged, or it would be overwritten by the earlier days.
    const filter = begins ? copyWith(next, lastChoice.current.generateStartToEnd()) : next;
    lastChoice.current = filter;
    // All times restricts nothing, so it is reported as null and not as a range. The group then
    // drops out of the choices.
    return onSelect(filter.mode === allTimes ? null : { title: filter.title, value: filter });
  };
  return (
    <div className={style.period}>
      <TimeRangeFilterWidget value={value} onChange={change} />
    </div>
  );
}

/**
 * The group is passed apart from the other props so that the check of its kind narrows its type
 * for the section. Whatever is neither a date nor a paged list is drawn as tiles.
 */
function Choices({ group, ...props }: Props<SubFilterGroup>) {
  if (group.kind === 'date') return <KQTradeListSubFilterDateSection group={group} {...props} />;
  if (group.kind === 'pageLoad') return <KQTradeListSubFilterPageLoadSection group={group} {...props} />;
  return <KQTradeListSubFilterSection group={group} {...props} />;
}

/** A group of the sheet, with what is chosen in its heading. */
export const SubFilterSection = (props: Props<SubFilterGroup>) => (
  <section className={style.section}>
    <h3 className={style.heading}>
      {props.group.title}
      <span className={style.chosen}>{props.chosen?.title}</span>
    </h3>
    <Choices {...props} />
  </section>
);
