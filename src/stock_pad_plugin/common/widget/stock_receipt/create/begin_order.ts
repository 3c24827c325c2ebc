import { type Anchor, openPage } from '@/toolkit/page_container';
import type { AnyKind } from '../edit_main';
import { StockReceiptCreate } from './stock_receipt_create';

/** Asks what a new order is about, and opens it in its editor. `args` go to the kind's `initState` in both places. */
export async function beginOrder(
  anchor: Anchor,
  kind: AnyKind,
  route: string,
  args: Record<string, unknown> = {},
) {
  const orderDetail = await StockReceiptCreate.create(anchor, kind, args);
  if (orderDetail) await openPage(anchor, route, { ...args, orderDetail });
}
