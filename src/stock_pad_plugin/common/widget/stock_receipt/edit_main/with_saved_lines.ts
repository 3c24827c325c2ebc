import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { StockReceiptOrderEditType } from '../../../definition/stock_receipt_order_edit_type';
import type { StartingOrder } from './order_edit_kind';

/**
 * Adds which lines the server has, for an update to send what differs. Where nothing says whether the order is a
 * saved one, they are those that they were before.
 */
export function withSavedLines<Detail, Line extends OrderGoods>(
  starting: StartingOrder<Detail, Line>,
): StartingOrder<Detail, Line> {
  const { editType, goodsList = [], originalItems } = starting;
  if (!editType || originalItems) return starting;
  const isSaved = editType === StockReceiptOrderEditType.edit;
  return { ...starting, originalItems: isSaved ? goodsList.map((line) => line.copy() as Line) : [] };
}
