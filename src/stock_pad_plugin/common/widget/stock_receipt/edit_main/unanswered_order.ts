import { isRefusal } from '@/qel_net_plugin';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../definition/stock_receipt_order_edit_type';
import type { AnyKind } from './order_edit_kind';
import { type AnyOrder, OrderEditAction } from './order_edit_state';
import { secondaryListOf } from './secondary_goods';
import { withSavedLines } from './with_saved_lines';

/** An order as it was sent. */
export interface SentOrder {
  isDraft: boolean;
  detail: unknown;
  lines: readonly OrderGoods[];
}

export const sentOrder = (kind: AnyKind, order: AnyOrder, isDraft: boolean) => ({
  isDraft,
  detail: order.detail,
  lines: [...order.goodsList, ...secondaryListOf(kind, order)],
});

export const isSameOrder = (one: SentOrder, other: SentOrder) =>
  one.isDraft === other.isDraft &&
  one.detail === other.detail &&
  one.lines.length === other.lines.length &&
  one.lines.every((line, at) => line === other.lines[at]);

/** What each page has sent last without getting an answer. */
export const unansweredOrders = new WeakMap<object, SentOrder>();

/** Sends an order, and gives what to tell the clerk. */
export async function commitOrder(
  kind: AnyKind,
  context: EffectContext<AnyOrder>,
  isDraft: boolean,
): Promise<string | null> {
  const order = await withServersLines(kind, context, isDraft);
  unansweredOrders.set(context, sentOrder(kind, order, isDraft));
  try {
    const done = await kind.createCommitRequest(order, isDraft);
    unansweredOrders.delete(context);
    return done;
  } catch (error) {
    if (isRefusal(error)) unansweredOrders.delete(context);
    throw error;
  }
}

/**
 * An update says what differs from the saved lines. After one that nobody has answered only the server knows these:
 * what it has added already would come in a second time.
 */
async function withServersLines(kind: AnyKind, context: EffectContext<AnyOrder>, isDraft: boolean) {
  const { anchor, state, dispatch } = context;
  const { edit } = StockReceiptOrderEditType;
  const last = unansweredOrders.get(context);
  const bizBillNo = state.editType === edit ? state.bizBillNo : kind.numberOfNew?.(state);
  if (!last || !bizBillNo || isSameOrder(last, sentOrder(kind, state, isDraft))) return state;
  const saved = await kind.requestOrderDetail(copyWith(state, { editType: edit, bizBillNo }), anchor);
  const { originalItems } = withSavedLines({ ...saved, editType: edit });
  dispatch(OrderEditAction.update({ originalItems }));
  return context.state;
}
