import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type { TimeRangeFilterMode } from '@/common_plugin/widget/time_range_filter/time_range_filter';

/** Those that statistics have: all but today end yesterday. */
export const periodTypes = {
  today: { title: '今天', days: [0, 0] },
  yesterday: { title: '昨天', days: [-1, -1] },
  last7Day: { title: '近7天', days: [-7, -1] },
  last30Day: { title: '近30天', days: [-30, -1] },
  custom: { title: '自定义', days: 'own' },
} satisfies Record<string, TimeRangeFilterMode>;

export type QelPeriodPickerPeriodType = keyof typeof periodTypes;

/** The days that a report is about, from the beginning of the first to the last second of the last. */
export class DatePeriod {
  readonly startTime: Date;
  readonly endTime: Date;

  /** `own`: the days of a custom period. One of them is enough; an end before the start counts as the start. */
  constructor(
    readonly type: QelPeriodPickerPeriodType,
    own: { startTime?: Date | null; endTime?: Date | null } = {},
  ) {
    const { days } = periodTypes[type];
    const start = own.startTime ?? own.endTime ?? new Date();
    const end = own.endTime && own.endTime > start ? own.endTime : start;
    const [first, last] = days === 'own' ? [start, end] : days.map(dayFromToday);
    this.startTime = new Date(new Date(first as Date).setHours(0, 0, 0, 0));
    this.endTime = new Date(new Date(last as Date).setHours(23, 59, 59, 0));
  }

  get startTimeStamp() {
    return this.startTime.getTime();
  }

  get endTimeStamp() {
    return this.endTime.getTime();
  }

  /** How many days it has. */
  get days() {
    return Math.round((this.endTimeStamp - this.startTimeStamp) / 86_400_000);
  }

  /** "2026-05-01" */
  get startTimeStr() {
    return DateFormatUtils.toDate(this.startTime);
  }

  get endTimeStr() {
    return DateFormatUtils.toDate(this.endTime);
  }
}

function dayFromToday(days: number) {
  const day = new Date();
  day.setDate(day.getDate() + days);
  return day;
}
