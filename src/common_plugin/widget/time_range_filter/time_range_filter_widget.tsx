/*
 * Lets the user pick a time range, either from tiles or with two rows for times of his own. The
 * widget keeps nothing itself: it draws `value` and hands each change up as a new filter. The
 * popover around it holds that filter as a draft and gives it to the caller only on confirming.
 * Tiles are keyed by their index in `modes`, so `value.mode` must be one of those very objects to
 * be shown as selected.
 */
import { useRef, useState } from 'preact/compat';
import { KQNavigationBar, KQToast } from '@/qelkitplugins_ui';
import type { Layer } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { SegmentedControl } from '../segmented_control/segmented_control';
import type { TimeRangeFilter, TimeRangeFilterMode } from './time_range_filter';
import style from './time_range_filter_widget.module.css';
import { TimeRows } from './time_rows';

interface Props {
  value: TimeRangeFilter;
  onChange: (filter: TimeRangeFilter) => void;
}

/** The choices of a time range, and two rows for a time of the user's own; a sheet can show it, too. */
export const TimeRangeFilterWidget = ({ value, onChange }: Props) => (
  <div>
    {value.modes.length > 1 && (
      <div className={style.modes}>
        <SegmentedControl
          label="时间范围"
          look="tiles"
          segments={value.modes.map(({ title }, index) => [index, title] as const)}
          selected={value.modes.indexOf(value.mode)}
          onSelect={(index) => onChange(value.select(value.modes[index] as TimeRangeFilterMode))}
        />
      </div>
    )}
    {value.mode.days === 'own' && (
      <TimeRows {...value} onChange={(times) => onChange(copyWith(value, times))} />
    )}
  </div>
);

interface PopoverProps {
  title: string;
  initial: TimeRangeFilter;
  popover: Layer<TimeRangeFilter>;
}

export function TimeRangePopover({ title, initial, popover }: PopoverProps) {
  // A draft: `initial` only counts on opening, and cancelling closes without a value, so the
  // caller's filter stays untouched.
  const [filter, setFilter] = useState(initial);
  // Gives the toast an element to belong to.
  const box = useRef<HTMLDivElement>(null);
  // With a fault the popover stays open and says why. After choosing 其他时间, for example, both times
  // are null, so 请选择开始时间 appears until a start is set.
  const confirm = () => {
    if (filter.fault) KQToast.show(box.current, filter.fault);
    // A copy: also a choice that stays the same has been made.
    else popover.close(copyWith(filter, {}));
  };
  return (
    <div ref={box}>
      <KQNavigationBar
        isBig={false}
        title={title}
        leadingItems={[{ text: '取消', onPressed: () => popover.close() }]}
        trailingItems={[{ text: '确定', onPressed: confirm }]}
      />
      <TimeRangeFilterWidget value={filter} onChange={setFilter} />
    </div>
  );
}
