import { dateText } from '../shop';
import type { Order, OrderLine } from './orders';

/** An order before it has its numbers. */
export type MadeOrder = Omit<Order, 'id' | 'orderNo' | 'lines'> & { lines: Omit<OrderLine, 'id'>[] };

const LINES = 1_880_000_000_000_000_000n;

/** The order with its number and those of its lines; one that was made elsewhere keeps its own. */
export const numbered = (
  order: MadeOrder,
  id: number,
  orderNo = `E${dateText(order.at).replaceAll('-', '')}${String(id).padStart(10, '0')}`,
): Order => ({
  id,
  orderNo,
  ...order,
  lines: order.lines.map((line, index) => ({ id: LINES + BigInt(id * 1000 + index), ...line })),
});
