/*
 * Shows a row of periods with the days of the chosen one beneath, and reports a period once its
 * days are settled. The chosen period is kept in the picker's own state. A fixed period goes from
 * `select` through `choose` to the caller at once. A custom one is first only shown, and the tap
 * on its days opens a filter whose result goes through `choose`, too.
 */
import { useState } from 'preact/compat';
import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { KQIcon, KQIcons, KQToast, usePress } from '@/qelkitplugins_ui';
import { DatePeriod, periodTypes, type QelPeriodPickerPeriodType } from './date_period';
import style from './qel_period_picker.module.css';

interface Props {
  /** The first one shown; after that the user's choices count. */
  datePeriod: DatePeriod;
  /** Those to choose from, in their order. */
  periods: readonly QelPeriodPickerPeriodType[];
  /** The latest day of a custom period. */
  maximumDate: Date;
  /**
   * Not called when the user merely switches to the custom period, so until he picks days the
   * caller still has the one before.
   */
  onPeriodChanged: (period: DatePeriod) => void;
}

/**
 * In days, with the first and the last: from 1 January 2026, 2 April is still allowed and 3 April
 * is not.
 */
const LONGEST = 92;

/** The period of a report, with its days. */
export function QelPeriodPicker({ datePeriod, periods, maximumDate, onPeriodChanged }: Props) {
  // Read at the first render only; a `datePeriod` that changes later has no effect.
  const [period, setPeriod] = useState(datePeriod);
  const choose = (next: DatePeriod) => {
    setPeriod(next);
    onPeriodChanged(next);
  };
  const select = (type: QelPeriodPickerPeriodType) => {
    // The current period serves as the `own` days: from the last 7 days on 10 March, custom starts
    // out as 3 to 9 March. Fixed types ignore it and count from today.
    const next = new DatePeriod(type, period);
    // The days stay as they are until the user has chosen his own.
    if (type === 'custom') return setPeriod(next);
    // After midnight the chosen one has other days.
    if (type !== period.type || next.startTimeStamp !== period.startTimeStamp) choose(next);
  };
  const chooseDays = async (button: Element) => {
    // Opens with the days now shown. Without a result the period stays as it is.
    const own = await daysOf(period, maximumDate).show(button, '自定义时间', { dims: false });
    if (!own) return;
    const next = new DatePeriod('custom', { startTime: own.start, endTime: own.end });
    // Counted on the new period, whose ends are already set to whole days. One that is too long is
    // refused with a message, and the old one stays.
    if (next.days > LONGEST) KQToast.showError(button, `时间跨度最多支持${LONGEST}天`);
    else choose(next);
  };
  return (
    <div className={style.picker}>
      <SegmentedControl
        label="统计时间"
        look="pills"
        segments={periods.map((type) => [type, periodTypes[type].title] as const)}
        selected={period.type}
        onSelect={select}
        hearsSelected
      />
      <Days period={period} onTap={chooseDays} />
    </div>
  );
}

const custom = periodTypes.custom;

/**
 * Built anew for each opening, so that it starts from the current period. Custom is its only mode.
 */
const daysOf = ({ startTime: start, endTime: end }: DatePeriod, maximumDate: Date) =>
  new TimeRangeFilter({ mode: custom, modes: [custom], byDay: true, start, end, maximumDate });

function Days({ period, onTap }: { period: DatePeriod; onTap: (button: Element) => void }) {
  const isCustom = period.type === 'custom';
  // Only a custom period can be tapped; the days of the others follow from their type.
  const press = usePress(isCustom && ((event) => onTap(event.currentTarget)));
  // These two show one date. A custom period shows both ends even when they are the same day.
  const isOneDay = period.type === 'today' || period.type === 'yesterday';
  return (
    <button type="button" className={style.days} aria-disabled={!isCustom || undefined} {...press}>
      {period.startTimeStr}
      {!isOneDay && (
        <>
          <span>至</span>
          {period.endTimeStr}
        </>
      )}
      {isCustom && <KQIcon icon={KQIcons.sortDown} size={16} />}
    </button>
  );
}
