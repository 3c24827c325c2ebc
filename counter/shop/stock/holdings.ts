import { stores } from '../organisation/stores';
import { CENTRAL_WAREHOUSE } from '../organisation/warehouses';
import { dice, type Id, keptToday, moment } from '../shop';
import { type FirstGood, firstGoods } from './first_goods';
import { goods } from './goods';

/** What a warehouse has of one SKU, lot by lot. Times are null where nobody noted them. */
export interface Holding {
  lotCode: string | null;
  producedAt: number | null;
  expiresAt: number | null;
  /** In thousandths. */
  quantity: number;
}

/** Where the holdings of a SKU in a warehouse stand. */
export const placeOf = (warehouseId: Id | string, skuId: Id | string) => `${warehouseId}/${skuId}`;

function firstHoldings(stock: number, lots: FirstGood['lots']): Holding[] {
  if (!lots) return [{ lotCode: null, producedAt: null, expiresAt: null, quantity: stock }];
  const share = Math.floor(stock / lots.length / 1000) * 1000;
  return lots.map((lotCode, index) => ({
    lotCode,
    producedAt: moment(-9 + index * 3),
    expiresAt: moment(12 + index * 3),
    quantity: index > 0 ? share : stock - share * (lots.length - 1),
  }));
}

/** What there is, but for what is counted by serial number. Read it by `stockOf`, change it by `moveStock`. */
export const holdings = keptToday<Record<string, Holding[]>>('holdings', () => {
  const roll = dice('holdings');
  const [first, ...others] = stores.rows;
  const made: Record<string, Holding[]> = {};
  for (const [index, { stock, lots, serialNos }] of firstGoods().entries()) {
    const skuId = goods.rows[index]?.id ?? 0;
    if (serialNos) continue;
    made[placeOf(first?.id ?? 0, skuId)] = firstHoldings(stock, lots);
    for (const { id } of others) made[placeOf(id, skuId)] = firstHoldings(roll(60) * 1000, lots);
    made[placeOf(CENTRAL_WAREHOUSE, skuId)] = firstHoldings(600_000, lots);
  }
  return made;
});
