import { currentStore } from '../organisation/stores';
import { refuse } from '../shop';
import { BUSINESS } from '../stock/business';
import type { Good } from '../stock/goods';
import { moveStock } from '../stock/move_stock';
import { moves } from '../stock/moves';
import { stockOf } from '../stock/stock_of';

/** Why nobody can just say how much there is of a goods. */
export const whyFixed = ({ kept }: Good) =>
  kept === 'plain' ? null : `${kept === 'byLot' ? '批次' : '唯一码'}商品不支持直接修改库存，请使用盘点`;

/** Books what is missing, or too much, in this store. */
export function setStock(good: Good, stock: number) {
  if (!(stock >= 0)) refuse(400, '库存不能小于0');
  const warehouseId = currentStore().id;
  const quantity = stock - stockOf(warehouseId, good.id);
  if (quantity === 0) return;
  const reason = whyFixed(good);
  if (reason) refuse(400, reason);
  const billNo = `KC${(moves.rows.at(-1)?.id ?? 0) + 1}`;
  moveStock({ billNo, business: BUSINESS.check }, [{ warehouseId, skuId: good.id, quantity }]);
}

export function setPrice(good: Good, fen: number) {
  if (!Number.isInteger(fen) || fen <= 0) refuse(400, '价格有误');
  good.price = fen;
}
