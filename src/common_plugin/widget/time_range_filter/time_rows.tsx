import { useState } from 'preact/compat';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { DateLimits } from '../date_time_picker/date_parts';
import { QelDateTimeCombine } from '../date_time_picker/qel_date_time_combine';
import type { TimeRange } from './time_range_filter';
import style from './time_rows.module.css';

interface Props extends TimeRange {
  /** Whole days, from the beginning of the first to the end of the last. */
  byDay: boolean;
  maximumDate?: Date;
  onChange: (range: TimeRange) => void;
}

/** A start and an end to choose; the wheels of one at a time. */
export function TimeRows({ start, end, byDay, maximumDate, onChange }: Props) {
  const [open, setOpen] = useState<keyof TimeRange | null>(null);
  const range = { start, end };
  const row = (name: keyof TimeRange) => {
    const change = (date: Date) => onChange({ ...range, [name]: byDay ? edgeOf(date, name) : date });
    return {
      byDay,
      value: range[name],
      isOpen: open === name,
      onChange: change,
      onToggle() {
        setOpen(open === name ? null : name);
        if (!range[name]) change(byDay ? nearestDay(name, range, maximumDate) : thisMinute());
      },
    };
  };
  // Days are kept in their order by the wheels. Those of minutes would roll too far: they are checked at the end.
  return (
    <>
      <TimeRow title="开始时间" {...row('start')} maximumDate={(byDay && end) || maximumDate} />
      <TimeRow
        title="结束时间"
        {...row('end')}
        minimumDate={byDay ? start : null}
        maximumDate={maximumDate}
      />
    </>
  );
}

const edgeOf = (day: Date, edge: keyof TimeRange) =>
  new Date(edge === 'start' ? new Date(day).setHours(0, 0, 0, 0) : new Date(day).setHours(23, 59, 59, 0));

/** Today, or the day nearest to it that the other row allows. */
function nearestDay(name: keyof TimeRange, { start, end }: TimeRange, maximumDate?: Date) {
  const latest = name === 'start' ? (end ?? maximumDate) : maximumDate;
  const today = new Date();
  if (latest && latest < today) return latest;
  return name === 'end' && start && start > today ? start : today;
}

const thisMinute = () => new Date(new Date().setSeconds(0, 0));

interface TimeRowProps extends DateLimits {
  title: string;
  byDay: boolean;
  value: Date | null;
  isOpen: boolean;
  onToggle: () => void;
  onChange: (date: Date) => void;
}

const TimeRow = ({ title, byDay, value, isOpen, onToggle, onChange, ...limits }: TimeRowProps) => (
  <>
    <button type="button" className={style.row} aria-expanded={isOpen} {...usePress(onToggle)}>
      {title}
      <span data-empty={!value || undefined}>
        {value
          ? DateFormatUtils.formatDate(value, byDay ? 'yyyy-MM-dd' : 'yyyy-MM-dd HH:mm')
          : `请选择${title}`}
      </span>
      <KQIcon icon={isOpen ? KQIcons.up : KQIcons.down} size={16} />
    </button>
    {isOpen && (
      <div className={style.wheels}>
        <QelDateTimeCombine
          initialDateTime={value}
          mode={byDay ? 'date' : 'dateAndMinute'}
          onDateTimeChanged={onChange}
          onBack={onToggle}
          {...limits}
        />
      </div>
    )}
  </>
);
