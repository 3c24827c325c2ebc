import { BUSINESS } from './business';
import type { Good } from './goods';
import { ORDER_STATUS, stockOrders } from './stock_orders';

/** What the latest purchase has paid for one of the stock unit, in fen; else what the goods costs. */
export function lastCostOf({ id, cost }: Good): number {
  const { rows } = stockOrders;
  for (let at = rows.length - 1; at >= 0; at--) {
    const order = rows[at];
    if (order?.business !== BUSINESS.purchaseIn || order.status !== ORDER_STATUS.finished) continue;
    const line = order.lines.find(({ skuId }) => skuId === id);
    if (line) return line.cost ?? cost;
  }
  return cost;
}
