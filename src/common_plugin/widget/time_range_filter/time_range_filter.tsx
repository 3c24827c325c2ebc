import type { Anchor } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { showPopover } from '../ui_kits/popover/show_popover';
import { TimeRangePopover } from './time_range_filter_widget';

export interface TimeRangeFilterMode {
  readonly title: string;
  /** The first day and the last, counted from today; null: all times; `own`: those that the user chooses. */
  readonly days: readonly [first: number, last: number] | 'own' | null;
}

/** The usual choices. A page can have others, such as `{ title: '近7天', days: [-7, -1] }`, which ends yesterday. */
export const TimeRangeFilterMode = {
  all: { title: '全部时间', days: null },
  today: { title: '今天', days: [0, 0] },
  yesterday: { title: '昨天', days: [-1, -1] },
  last7Days: { title: '近7天', days: [-6, 0] },
  last30Days: { title: '近30天', days: [-29, 0] },
  custom: { title: '其他时间', days: 'own' },
} satisfies Record<string, TimeRangeFilterMode>;

export interface TimeRange {
  readonly start: Date | null;
  readonly end: Date | null;
}

/**
 * Which time the user wants to see, for the state of a page:
 *
 *     const time = await state.time.show(button, '入库时间');
 *     if (time) dispatch(ListAction.filter({ time }));
 *
 * A request takes its times from `generateStartToEnd()` when it goes out: today is another day tomorrow.
 */
export class TimeRangeFilter {
  readonly mode: TimeRangeFilterMode = TimeRangeFilterMode.all;
  readonly modes: readonly TimeRangeFilterMode[] = Object.values(TimeRangeFilterMode);
  /** The user's own times; null with every other choice. */
  readonly start: Date | null = null;
  readonly end: Date | null = null;
  /** Whether the user chooses whole days, not minutes. */
  readonly byDay: boolean = false;
  /** The latest day that he can choose. */
  readonly maximumDate?: Date;

  constructor(
    values: Partial<Pick<TimeRangeFilter, 'mode' | 'modes' | 'start' | 'end' | 'byDay' | 'maximumDate'>> = {},
  ) {
    Object.assign(this, values);
  }

  get title() {
    return this.mode.title;
  }

  /** Another choice; one of the user's own begins without times. */
  select(mode: TimeRangeFilterMode): TimeRangeFilter {
    return copyWith<TimeRangeFilter>(this, { mode, start: null, end: null });
  }

  /** Both belong to the range; null for one without an end. */
  generateStartToEnd(now = new Date()): TimeRange {
    const { days } = this.mode;
    if (days === 'own') return { start: this.start, end: this.end };
    if (!days) return { start: null, end: null };
    const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
    return {
      start: new Date(year, month, day + days[0]),
      end: new Date(year, month, day + days[1], 23, 59, 59),
    };
  }

  /** Why it cannot be used; null when it can. */
  get fault(): string | null {
    if (this.mode.days !== 'own') return null;
    if (!this.start) return '请选择开始时间';
    if (!this.end) return '请选择结束时间';
    return this.end < this.start ? '开始时间应早于结束时间' : null;
  }

  /** Lets the user choose below an element; null when he leaves it as it is. `dims`: the page behind it gets dark. */
  show(anchor: Anchor, title = '选择时间', { dims = true } = {}): Promise<TimeRangeFilter | null> {
    return showPopover<TimeRangeFilter>(
      anchor,
      (popover) => <TimeRangePopover title={title} initial={this} popover={popover} />,
      { width: 375, arrowWidth: 12, arrowHeight: 6, ...(!dims && { barrierColor: 'transparent' }) },
    );
  }
}
