import { type Anchor, openPage } from '@/toolkit/page_container';
import { StockReceiptCreate } from '../../../common/widget/stock_receipt/create';
import { ManufactureConvert } from '../order_edit/manufacture_convert';
import { rememberType } from '../order_edit/manufacture_shop';

export const EDIT_ROUTE = '//stock/manufacture_order_edit';

/** Asks what a new order is about, and opens it in its editor. The next one begins with the same type. */
export async function createManufacture(anchor: Anchor) {
  const order_detail = await StockReceiptCreate.create(anchor, ManufactureConvert);
  if (!order_detail) return;
  void rememberType(order_detail);
  await openPage(anchor, EDIT_ROUTE, { order_detail });
}
