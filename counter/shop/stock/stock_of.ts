import type { Id } from '../shop';
import { type Good, goods, nameOf } from './goods';
import { type Holding, holdings, placeOf } from './holdings';
import { serialsInStock } from './serials';

/** The lots of a SKU in a warehouse, those that expire first at the top; one without a code where none are kept. */
export const lotsOf = (warehouseId: Id | string, skuId: Id | string): Holding[] =>
  [...(holdings.value[placeOf(warehouseId, skuId)] ?? [])].sort(
    (a, b) => (a.expiresAt ?? Number.POSITIVE_INFINITY) - (b.expiresAt ?? Number.POSITIVE_INFINITY),
  );

/** What a warehouse has of a SKU, or of one lot of it, in thousandths of the unit. */
export function stockOf(warehouseId: Id | string, skuId: Id | string, lotCode?: string): number {
  if (goods.find(skuId)?.kept === 'bySerialNo') return serialsInStock(warehouseId, skuId).length * 1000;
  return lotsOf(warehouseId, skuId)
    .filter((lot) => lotCode === undefined || lot.lotCode === lotCode)
    .reduce((sum, { quantity }) => sum + quantity, 0);
}

/** One bottle of each is open, to smell at. */
const hasTester = (good: Good) => nameOf(good).includes('沐浴露');

/** What of it can be sold. */
export const saleStockOf = (warehouseId: Id | string, good: Good) =>
  Math.max(0, stockOf(warehouseId, good.id) - (hasTester(good) ? 1000 : 0));
