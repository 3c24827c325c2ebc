/*
 * Checks which seconds a time range begins and ends with, and which message an unusable one gives.
 * The present is passed in as a fixed date, so the results do not depend on the day of the run.
 */
import { expect, it } from 'vitest';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { TimeRangeFilter, TimeRangeFilterMode } from './time_range_filter';

/**
 * Months count from 0, so this is 3 March. It lies early in the month to make the longer ranges
 * cross into February.
 */
const now = new Date(2026, 2, 3, 15, 30);
const text = (date: Date | null) => date && DateFormatUtils.toDateAndTime(date);

// Days before the first roll back into the month before: for 30 days, 3 - 29 = -26 in March
// becomes 2 February, as February 2026 has 28 days.
it.each([
  [TimeRangeFilterMode.all, null, null],
  [TimeRangeFilterMode.today, '2026-03-03 00:00:00', '2026-03-03 23:59:59'],
  [TimeRangeFilterMode.yesterday, '2026-03-02 00:00:00', '2026-03-02 23:59:59'],
  [TimeRangeFilterMode.last7Days, '2026-02-25 00:00:00', '2026-03-03 23:59:59'],
  [TimeRangeFilterMode.last30Days, '2026-02-02 00:00:00', '2026-03-03 23:59:59'],
  [{ title: '近7天', days: [-7, -1] }, '2026-02-24 00:00:00', '2026-03-02 23:59:59'],
  [TimeRangeFilterMode.custom, null, null],
] as const)('$title: its first and its last second', (mode, start, end) => {
  const range = new TimeRangeFilter().select(mode).generateStartToEnd(now);
  expect([text(range.start), text(range.end)]).toEqual([start, end]);
});

// Times are asked for only where the user chooses them, the start before the end. The same instant
// twice is fine; an end one minute earlier is not.
it.each([
  ['all', null, null, null],
  ['custom', null, null, '请选择开始时间'],
  ['custom', now, null, '请选择结束时间'],
  ['custom', now, now, null],
  ['custom', now, new Date(now.getTime() - 60_000), '开始时间应早于结束时间'],
] as const)('%s from %s to %s: %s', (mode, start, end, fault) => {
  expect(new TimeRangeFilter({ mode: TimeRangeFilterMode[mode], start, end }).fault).toBe(fault);
});
