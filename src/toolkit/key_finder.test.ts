/*
 * Looks up keys that equal their positions: up to 8 places from `lastIndex` `findNearby` has them,
 * otherwise all 2000 keys are searched.
 */
import { expect, it } from 'vitest';
import { KeyFinder } from './key_finder';

it.each([
  ['where it was', 500, 500, 500],
  ['one further', 500, 499, 500],
  ['far away', 1999, 3, 1999],
  ['in a list that has become short', 7, 90_000, 7],
  ['nowhere', 5000, 10, -1],
])('finds what stands %s', (_, key, lastIndex, found) => {
  const finder = new KeyFinder(2000, (index) => index);
  expect(finder.find(key, lastIndex)).toBe(found);
});
