/*
 * Checks how scans are cut, that request numbers differ, and that a cached value stays with its
 * shop.
 */
import { expect, it } from 'vitest';
import { ShopLevelCache } from './shop_level_cache';
import { StockUtils } from './stock_utils';

// A length of -1 must leave the code whole; a bare `slice(0, -1)` would drop the j.
it.each([
  ['690123456789012345', 13, '6901234567890'],
  ['6901234567890', 13, '6901234567890'],
  ['abcdefghij', 0, 'abcdefghij'],
  ['abcdefghij', -1, 'abcdefghij'],
  [null, 5, null],
])('cuts the scan %j to %i characters: %j', (code, length, cut) => {
  expect(StockUtils.cutCodeIfNeeded(code, length)).toBe(cut);
});

it('numbers each request anew', () => {
  expect(StockUtils.idempotentNo()).toMatch(/^[0-9a-f-]{36}:\d{13}$/);
  // Compares only the part before the colon, so a difference in the 13 digits after it is not
  // enough.
  expect(StockUtils.idempotentNo().slice(0, 36)).not.toBe(StockUtils.idempotentNo().slice(0, 36));
});

it('keeps what belongs to one shop from another', () => {
  const cache = new ShopLevelCache<string>();
  cache.set(1, 'a');
  // The last `get(1)` shows that asking for another shop doesn't drop the value.
  expect([cache.get(1), cache.get(2), cache.get(null), cache.get(1)]).toEqual(['a', null, null, 'a']);
});
