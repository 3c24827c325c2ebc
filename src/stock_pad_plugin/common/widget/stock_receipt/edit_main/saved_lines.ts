import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../definition/stock_receipt_order_edit_type';
import type { AnyKind } from './order_edit_kind';
import type { AnyOrder } from './order_edit_state';
import { copiesOf } from './with_saved_lines';

type Context = EffectContext<AnyOrder>;

/** A check of more lines is read for longer than a clerk waits. */
const MANY = 1000;

/** The number under which the server has the order; null for a new one. */
export const savedNumber = (kind: AnyKind, order: AnyOrder) =>
  (order.editType === StockReceiptOrderEditType.edit ? order.bizBillNo : kind.numberOfNew?.(order)) || null;

const asSaved = (kind: AnyKind, order: AnyOrder) =>
  copyWith(order, { editType: StockReceiptOrderEditType.edit, bizBillNo: savedNumber(kind, order) });

/** The lines as the server has them. */
export const savedLines = async (kind: AnyKind, { anchor, state }: Context) =>
  (await kind.requestOrderDetail(asSaved(kind, state), anchor)).goodsList ?? [];

/** Whether these are still those that the page knows, or with `orAsNow` those that it shows. */
export async function hasSameLines(kind: AnyKind, context: Context, { orAsNow = false } = {}) {
  const { originalItems, goodsList } = context.state;
  if (originalItems.length > MANY && kind.savedTotals) {
    const { kinds, amount } = await kind.savedTotals(asSaved(kind, context.state));
    const sum = originalItems.reduce((total, { appAmount }) => total + appAmount, 0);
    if (kinds === originalItems.length && amount === sum) return true;
  }
  // Copies, as those are: whatever a copy leaves out is no change.
  const saved = copiesOf(await savedLines(kind, context));
  const isSaved = (lines: readonly OrderGoods[]) => kind.lineChanges?.(lines, saved).length === 0;
  return isSaved(originalItems) || (orAsNow && isSaved(copiesOf(goodsList)));
}
