/*
 * Opens a popover in which the user takes a ready range or sets both ends himself. The view edits
 * a draft in local state, and the caller sees none of it until 确定 finds no fault and closes the
 * popover with the result; 取消 closes it without one. Choosing a mode replaces the whole draft,
 * while the time rows change one end at a time.
 */
import { useRef, useState } from 'preact/compat';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { QelDateTimeCombine } from '@/common_plugin/widget/date_time_picker/qel_date_time_combine';
import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import { showPopover } from '@/common_plugin/widget/ui_kits/popover/show_popover';
import { KQIcon, KQIcons, KQNavigationBar, KQToast, usePress } from '@/qelkitplugins_ui';
import type { Anchor, Layer } from '@/toolkit/page_container';
import { faultOf, type TimeRangeFilter, timeRangeFilterModes, timeRangeOf } from './time_range_filter';
import style from './time_range_filter_view.module.css';

/** Lets the user choose a time range below the anchor. Resolves with null when he leaves it. */
export const showTimeRangeFilter = (anchor: Anchor, filter: TimeRangeFilter) =>
  showPopover<TimeRangeFilter>(
    anchor,
    (popover) => <TimeRangeFilterView initial={filter} popover={popover} />,
    { width: 375, arrowWidth: 12, arrowHeight: 6 },
  );

interface Props {
  initial: TimeRangeFilter;
  popover: Layer<TimeRangeFilter>;
}

function TimeRangeFilterView({ initial, popover }: Props) {
  const [filter, setFilter] = useState(initial);
  // One name at most, so opening the wheels of one end closes those of the other.
  const [openEnd, setOpenEnd] = useState<'start' | 'end' | null>(null);
  const box = useRef<HTMLDivElement>(null);
  const confirm = () => {
    const fault = faultOf(filter);
    // A fault leaves the popover open for him to correct the draft. The result is a copy because
    // `titleOf` knows `noFilter` by identity: once confirmed, even an untouched first filter reads
    // 全部 and no longer 筛选.
    if (fault) KQToast.show(box.current, fault);
    else popover.close({ ...filter });
  };
  // What a time row needs for its end, so that both rows share one set of rules.
  const end = (name: 'start' | 'end') => ({
    value: filter[name],
    isOpen: openEnd === name,
    onToggle() {
      setOpenEnd(openEnd === name ? null : name);
      // An end without a date takes the current minute as soon as its row is tapped. The wheels
      // then start from a value, and he can confirm without turning them.
      if (!filter[name]) setFilter({ ...filter, [name]: thisMinute() });
    },
    // Builds on the latest draft instead of the one this callback was made with, so a late call
    // from the wheels cannot undo a change made since.
    onChange: (date: Date) => setFilter((before) => ({ ...before, [name]: date })),
  });
  return (
    <div ref={box}>
      <KQNavigationBar
        isBig={false}
        title="选择时间"
        leadingItems={[{ text: '取消', onPressed: () => popover.close() }]}
        trailingItems={[{ text: '确定', onPressed: confirm }]}
      />
      <div className={style.modes}>
        <SegmentedControl
          label="时间范围"
          look="tiles"
          segments={timeRangeFilterModes}
          selected={filter.mode}
          onSelect={(mode) => setFilter(timeRangeOf(mode))}
        />
      </div>
      {filter.mode === 'custom' && (
        <>
          <TimeRow title="开始时间" {...end('start')} />
          <TimeRow title="结束时间" {...end('end')} />
        </>
      )}
    </div>
  );
}

/**
 * Cuts off seconds and milliseconds, as the row shows no more than minutes: 14:05:37 becomes
 * 14:05:00.
 */
function thisMinute() {
  const now = new Date();
  now.setSeconds(0, 0);
  return now;
}

/**
 * The row keeps no state: the view above owns the value and whether it is open. A null value shows
 * the request to choose one.
 */
interface TimeRowProps {
  title: string;
  value: Date | null;
  isOpen: boolean;
  onToggle: () => void;
  onChange: (date: Date) => void;
}

/**
 * The wheels exist only while the row is open, so each opening mounts them with the value of that
 * moment.
 */
const TimeRow = ({ title, value, isOpen, onToggle, onChange }: TimeRowProps) => (
  <>
    <button type="button" className={style.row} aria-expanded={isOpen} {...usePress(onToggle)}>
      {title}
      <span data-empty={!value || undefined}>
        {value ? DateFormatUtils.formatDate(value, 'yyyy-MM-dd HH:mm') : `请选择${title}`}
      </span>
      <KQIcon icon={isOpen ? KQIcons.up : KQIcons.down} size={16} />
    </button>
    {isOpen && (
      <div className={style.wheels}>
        <QelDateTimeCombine initialDateTime={value} mode="dateAndMinute" onDateTimeChanged={onChange} />
      </div>
    )}
  </>
);
