/*
 * Checks how the parts on the wheels become a date, and how far each wheel may turn. The first two
 * tables go from parts to a date, once with a day that may not exist and once with limits; the
 * last test asks for the range of single parts.
 */
import { expect, it } from 'vitest';
import { DateFormatUtils } from '../../utils/date_format_utils';
import { dateOf, partsOf, rangeOf } from './date_parts';

/**
 * With a 'T' and no zone the text is read as local time, as `partsOf` reads it, so the results
 * hold in any time zone.
 */
const at = (text: string) => new Date(text.replace(' ', 'T'));
const minimumDate = at('2024-04-15 10:30:00');
const maximumDate = at('2024-05-20 18:00:00');

it.each([
  ['a day that the month lacks', { month: 4, day: 31 }, '2023-04-30 09:05:00'],
  ['29 February', { month: 2, day: 29 }, '2023-02-28 09:05:00'],
  ['29 February of a leap year', { year: 2024, month: 2, day: 29 }, '2024-02-29 09:05:00'],
])('%s becomes the last day of its month', (_what, parts, expected) => {
  const date = dateOf({ ...partsOf(at('2023-01-31 09:05:00')), ...parts });
  expect(DateFormatUtils.toDateAndTime(date)).toBe(expected);
});

it.each([
  ['2024-04-15 09:00:00', '2024-04-15 10:30:00'],
  ['2024-04-15 11:00:00', '2024-04-15 11:00:00'],
  ['2024-05-20 18:00:01', '2024-05-20 18:00:00'],
  ['2024-05-20 18:00:00', '2024-05-20 18:00:00'],
])('%s becomes %s inside the limits', (asked, expected) => {
  const date = dateOf(partsOf(at(asked)), { minimumDate, maximumDate });
  expect(DateFormatUtils.toDateAndTime(date)).toBe(expected);
});

it('limits a part only where the larger parts have reached the limit', () => {
  const limits = { minimumDate, maximumDate };
  const range = (part: Parameters<typeof rangeOf>[0], date: string) => {
    const { lowest, highest } = rangeOf(part, partsOf(at(date)), limits);
    return [lowest, highest];
  };
  expect(range('year', '2024-05-01 12:00:00')).toEqual([2024, 2024]);
  expect(range('month', '2024-05-01 12:00:00')).toEqual([4, 5]);
  // April has reached the lower limit's month but not the upper one's: the days begin at 15 and
  // run to the month's own end, 30.
  expect(range('day', '2024-04-20 12:00:00')).toEqual([15, 30]);
  expect(range('day', '2024-05-01 12:00:00')).toEqual([1, 20]);
  expect(range('hour', '2024-04-15 12:00:00')).toEqual([10, 23]);
  expect(range('hour', '2024-05-20 12:00:00')).toEqual([0, 18]);
  // Hour 11 is past the limit's 10, so its 30 minutes no longer count.
  expect(range('minute', '2024-04-15 11:00:00')).toEqual([0, 59]);
});
