/*
 * Checks `clampDecimal` with a table of text, lower bound, upper bound and result.
 */
import { expect, it } from 'vitest';
import { clampDecimal } from './index';

it.each([
  ['12', '0', '999', '12'],
  ['-1', '0', '999', '0'],
  ['1000', '0', '999.5', '999.5'],
  ['5', '9', '3', '9'],
  ['5', '', '', '5'],
  ['', '1', '2', ''],
  ['.', '1', '2', '.'],
  ['2.50', '2.5', '2.5', '2.50'],
  // Floating point takes these for the same number.
  ['9007199254740993', '0', '9007199254740992', '9007199254740992'],
  ['0.1', '0.10000000000000000001', '', '0.10000000000000000001'],
])('%j between %j and %j is %j', (text, min, max, held) => {
  // Texts are compared, not values: "2.50" must come back as typed, not as "2.5".
  expect(clampDecimal(text, min, max)).toBe(held);
});
