/*
 * Checks which days a period covers, and how many, with the clock held at 9:30 on 10 March 2026.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { DatePeriod } from './date_period';

// Months count from 0, so 2 is March. Only `Date` is faked; timers run as usual.
beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 10, 9, 30), toFake: ['Date'] }));
afterEach(() => vi.useRealTimers());

const at = (day: number, hour: number) => new Date(2026, 2, day, hour);

// Thirty days back from 10 March is 8 February, as that month has 28 days. In the custom rows the
// hours are dropped, an end before the start gives way to it, and a lone end is also the start.
it.each([
  ['today', {}, '03-10', '03-10'],
  ['yesterday', {}, '03-09', '03-09'],
  ['last7Day', {}, '03-03', '03-09'],
  ['last30Day', {}, '02-08', '03-09'],
  ['custom', {}, '03-10', '03-10'],
  ['custom', { startTime: at(2, 14), endTime: at(5, 8) }, '03-02', '03-05'],
  ['custom', { startTime: at(5, 14), endTime: at(2, 8) }, '03-05', '03-05'],
  ['custom', { endTime: at(9, 10) }, '03-09', '03-09'],
] as const)('%s, with %o, is from %s to %s', (type, own, first, last) => {
  const { startTimeStamp, endTimeStamp } = new DatePeriod(type, own);
  expect(DateFormatUtils.toDateAndTime(startTimeStamp)).toBe(`2026-${first} 00:00:00`);
  expect(DateFormatUtils.toDateAndTime(endTimeStamp)).toBe(`2026-${last} 23:59:59`);
});

it('counts its days', () => {
  const until = (month: number, day: number) =>
    new DatePeriod('custom', { startTime: new Date(2026, 0, 1), endTime: new Date(2026, month - 1, day) })
      .days;
  // Both ends count: 31 + 28 + 31 days and 2 of April make 92. A single day lasts one second less
  // than 24 hours and is rounded to 1.
  expect([until(1, 1), until(4, 2), until(4, 3)]).toEqual([1, 92, 93]);
});
