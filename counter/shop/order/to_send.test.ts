/*
 * Adds up what the open parts want of each goods in each warehouse and compares the sums with the
 * stock.
 */
import { afterEach, expect, it } from 'vitest';
import { resetKept } from '../../host/kept';
import { stockOf } from '../stock/stock_of';
import { linesOf, sentParts } from './fulfil_facts';

afterEach(resetKept);

it('all that waits to be sent is in stock together, but for what is made first', () => {
  const waiting = sentParts().filter(({ part }) => part.doneAt === null);
  const wanted = new Map<string, number>();
  for (const of of waiting)
    for (const { skuId, quantity } of of.part.steps ? [] : linesOf(of)) {
      // Parts share the stock of a warehouse: two that want 1000 and 2000 of the same goods need
      // 3000 together, though each alone might pass.
      const place = `${of.part.warehouseId}/${skuId}`;
      wanted.set(place, (wanted.get(place) ?? 0) + quantity);
    }
  const missing = [...wanted].filter(([place, quantity]) => {
    const [warehouseId = '', skuId = ''] = place.split('/');
    return stockOf(warehouseId, skuId) < quantity;
  });
  expect(missing).toEqual([]);
  expect(waiting.filter(({ part }) => part.way === 'delivery')).toHaveLength(45);
});
