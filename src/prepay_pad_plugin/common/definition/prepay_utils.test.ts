/*
 * Checks that card numbers count on with their leading zeros, and exactly even beyond what a
 * double can hold.
 */
import { expect, it } from 'vitest';
import { PrepayUtils } from './prepay_utils';

// "A12" works because a single card returns its start before BigInt, which would throw on it.
it.each([
  ['1000', 3, '1002'],
  ['998', 3, '1000'],
  ['0098', 3, '0100'],
  ['0000', 3, '0002'],
  ['999999999999999998', 2, '999999999999999999'],
  ['A12', 1, 'A12'],
  ['123', 0, ''],
  ['', 5, ''],
])('ends a range from "%s" of %i cards at "%s"', (start, cards, end) => {
  expect(PrepayUtils.getEndCardNumber(start, cards)).toBe(end);
});

it('lists all numbers of a range', () => {
  expect(PrepayUtils.getAllCardNumber('0098', 3000)).toEqual(['0098', '0099', '0100']);
  expect(PrepayUtils.getAllCardNumber('0098', 0)).toEqual([]);
});
