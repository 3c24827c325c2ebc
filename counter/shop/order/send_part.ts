/*
 * Sends one part of an order: books its goods out, settles its packs and marks it as done. Both
 * checks come before the stock moves, so a part that they refuse stays untouched.
 */
import { refuse } from '../shop';
import { BUSINESS } from '../stock/business';
import { moveStock } from '../stock/move_stock';
import { callCourier } from './couriers';
import { isBeingMade, linesOf, type OrderPart } from './fulfil_facts';

/** Takes the goods out of stock and gives them to the customer, a courier or the post. */
export function sendPart(of: OrderPart) {
  const { order, part } = of;
  if (part.doneAt !== null) refuse(400, '该发货单已发货');
  if (isBeingMade(part)) refuse(400, '商品还未加工完成，不能发货');
  const { warehouseId } = part;
  const lines = linesOf(of).map(({ skuId, quantity }) => ({ warehouseId, skuId, quantity: -quantity }));
  moveStock({ billNo: order.orderNo, business: BUSINESS.onlineSale }, lines);
  part.packs ??=
    part.way === 'pickup' ? [] : [{ id: `${part.fulfillNo}1`, lineIds: part.lineIds, calls: [] }];
  const [first] = part.packs;
  // Only a lone pack without any call gets a courier here; an earlier call, even a cancelled one,
  // prevents that.
  if (part.way === 'delivery' && part.packs.length === 1 && first?.calls.length === 0)
    callCourier(part, first);
  part.doneAt = Date.now();
}
