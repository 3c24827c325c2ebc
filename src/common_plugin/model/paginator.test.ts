/*
 * Checks how pages of a list are read from JSON: defaults, conversion and refusal.
 */
import { expect, it } from 'vitest';
import { Paginator, PaginatorResponse } from './paginator';

it('reads a page of a list, with what is left out', () => {
  // The fraction is cut off, so page 2.9 becomes 2; `String` as the item reader turns 1 into '1'.
  // The missing total becomes 0.
  const full = PaginatorResponse.fromJson({ paginator: { page: 2.9, pageSize: 20 }, items: [1, 2] }, String);
  expect(full.items).toEqual(['1', '2']);
  expect(full.paginator?.toJson()).toEqual({ pageSize: 20, page: 2, totalCount: 0 });
  expect(PaginatorResponse.fromJson({}, String)).toEqual({ paginator: null, items: null });
  expect(Paginator.fromJson({}).toJson()).toEqual({ pageSize: 0, page: 0, totalCount: 0 });
});

it.each([{ paginator: [] }, { items: {} }, { paginator: { page: '1' } }])('refuses %j', (json) => {
  expect(() => PaginatorResponse.fromJson(json, String)).toThrow(TypeError);
});
