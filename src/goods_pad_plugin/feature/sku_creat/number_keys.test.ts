/*
 * Checks the keypad's rules on plain strings: afterKey gives the number after one key or a
 * refusal, and finished gives the number that stays once the keypad has closed.
 */
import { expect, it } from 'vitest';
import { infoModels, stockInfo } from './info_model';
import { afterKey, finished } from './number_keys';

const { price } = infoModels;
const pieces = stockInfo('件');
const weight = stockInfo('kg');

// The last column is the refusal where there is one, else the new value. A negative number counts
// as empty: 9 turns "-2" into "9", while "00" cannot begin a number and leaves it.
it.each([
  ['', '.', price, ''],
  ['', '00', price, ''],
  ['0', '5', price, '5'],
  ['0', '.', price, '0.'],
  ['12.5', '5', price, '12.55'],
  ['12.5', '.', price, '12.5'],
  ['12.5', 'Q', price, '12.5'],
  ['12.5', '00', price, '价格最多2位小数'],
  ['9999999', '0', price, '价格最大9999999'],
  ['2.01', '5', weight, '2.015'],
  ['2.015', '5', weight, '库存最多3位小数'],
  ['7', '.', pieces, '7'],
  ['99999', '1', pieces, '库存最大99999'],
  ['-2', '9', pieces, '9'],
  ['-2.015', '5', weight, '5'],
  ['-2', '00', pieces, '-2'],
])('%j and the key %j', (value, key, info, expected) => {
  const after = afterKey(value, key, info);
  expect(after.refusal ?? after.value).toBe(expected);
  // The keypad enters the returned value even after a refusal, so that must be the old number.
  if (after.refusal) expect(after.value).toBe(value);
});

it.each([
  ['12.', price, '12.00'],
  ['12.5', price, '12.50'],
  ['7', weight, '7.000'],
  ['7', pieces, '7'],
  ['', price, ''],
])('%j stays as it should', (value, info, expected) => {
  expect(finished(value, info)).toBe(expected);
});
