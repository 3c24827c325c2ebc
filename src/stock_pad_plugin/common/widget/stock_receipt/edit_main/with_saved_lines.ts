import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { StockReceiptOrderEditType } from '../../../definition/stock_receipt_order_edit_type';
import type { StartingOrder } from './order_edit_kind';
import type { AnyOrder } from './order_edit_state';

/** Lines as an order remembers them, to tell later what has changed. */
export const copiesOf = (lines: readonly OrderGoods[]) => lines.map((line) => line.copy());

/**
 * Adds which lines the server has, for an update to send what differs. Where nothing says whether the order is a
 * saved one, they are those that they were before.
 */
export function withSavedLines(starting: StartingOrder<AnyOrder>): StartingOrder<AnyOrder> {
  const { editType, goodsList = [], originalItems } = starting;
  if (!editType || originalItems) return starting;
  const isSaved = editType === StockReceiptOrderEditType.edit;
  return { ...starting, originalItems: isSaved ? copiesOf(goodsList) : [] };
}
