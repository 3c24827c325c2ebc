const titles = {
  all: '全部',
  today: '今天',
  yesterday: '昨天',
  last7Days: '近7天',
  last30Days: '近30天',
  custom: '其他时间',
};

export type TimeRangeFilterMode = keyof typeof titles;
export const timeRangeFilterModes = Object.entries(titles) as [TimeRangeFilterMode, string][];

/** Both ends belong to the range; without them it has none. */
export interface TimeRangeFilter {
  readonly mode: TimeRangeFilterMode;
  readonly start: Date | null;
  readonly end: Date | null;
}

/** Before the first choice. */
export const noFilter: TimeRangeFilter = { mode: 'all', start: null, end: null };

export const titleOf = (filter: TimeRangeFilter) => (filter === noFilter ? '筛选' : titles[filter.mode]);

/** From today: the first day of the range, and the last. */
const days: Partial<Record<TimeRangeFilterMode, readonly [first: number, last: number]>> = {
  today: [0, 0],
  yesterday: [-1, -1],
  last7Days: [-6, 0],
  last30Days: [-29, 0],
};

/** The range of a choice; one of the user's own begins without dates. */
export function timeRangeOf(mode: TimeRangeFilterMode, now = new Date()): TimeRangeFilter {
  const range = days[mode];
  if (!range) return { mode, start: null, end: null };
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
  return {
    mode,
    start: new Date(year, month, day + range[0]),
    end: new Date(year, month, day + range[1], 23, 59, 59),
  };
}

/** Why a range cannot be used; null when it can. */
export function faultOf({ mode, start, end }: TimeRangeFilter): string | null {
  if (mode === 'all') return null;
  if (!start) return '请选择开始时间';
  if (!end) return '请选择结束时间';
  return end < start ? '开始时间应早于结束时间' : null;
}
