/*
 * Checks what each key makes of a stock's text with three decimals, among them the cap at 999999
 * and a "00" that no longer fits.
 */
import { expect, it } from 'vitest';
import { pressStockKey } from './stock_keys';

it.each([
  ['0', '5', '5'],
  ['0', '00', '0'],
  ['', '00', '0'],
  ['', '.', ''],
  ['5', '00', '500'],
  ['100000', '0', '999999'],
  ['12', '.', '12.'],
  ['12.', '.', '12.'],
  ['1.25', '00', '1.25'],
  ['1.25', '0', '1.250'],
  ['1.250', '7', '1.250'],
  ['1.2', '00', '1.200'],
])('%j and the key %s are %j', (text, key, after) => expect(pressStockKey(text, key, 3)).toBe(after));
