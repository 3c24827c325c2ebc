import { isRefusal } from '@/qel_net_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { Anchor } from '@/toolkit/page_container';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../definition/stock_receipt_order_edit_type';
import { keepAsItIs, sendFrom } from '../sending';
import type { AnyKind } from './order_edit_kind';
import { type AnyOrder, OrderEditAction } from './order_edit_state';
import { refreshLists } from './refresh_lists';
import { commitOrder, isSameOrder, openOrder, savedNumber, sentOrder, settleDraft } from './sent_order';
import { copiesOf } from './with_saved_lines';

type Context = EffectContext<AnyOrder>;

/** A check of more lines is read for longer than a clerk waits. */
const MANY = 1000;

export const tellOfOthers = (anchor: Anchor) =>
  KQToast.showError(anchor, '单据已被其他人修改，请核对后再提交');

/**
 * Whether the clerk sees what finishing a saved order would book. Only what this page has changed goes up, so that
 * several can count into one order: what others have saved since would be booked unseen. If so, both are joined in a
 * draft, and the page shows that.
 */
export async function showsWhatIsSaved(kind: AnyKind, context: Context): Promise<boolean> {
  const { anchor, state, dispatch } = context;
  if (!kind.lineChanges || !savedNumber(kind, state)) return true;
  const last = openOrder(context);
  // It may be booked by now, with the lines that this page shows.
  const isRepeated = !!last && isSameOrder(last, sentOrder(kind, state, false));
  if (last && !isRepeated) await sendFrom(context, () => settleDraft(kind, context, false));
  const isAsBefore = await keepAsItIs(context, () =>
    KQLoading.reading(anchor, () => hasSameLines(kind, context, isRepeated)),
  );
  // Null once the clerk has left it.
  if (isAsBefore !== false) return isAsBefore === true;
  try {
    await sendFrom(context, () => commitOrder(kind, context, true));
  } catch (error) {
    // It is no draft any more, then. Sent again as it was, its answer tells how it has ended.
    if (isRepeated && isRefusal(error)) return true;
    throw error;
  }
  refreshLists(kind);
  const items = await sendFrom(context, () => savedLines(kind, context));
  const goods = copyWith(context.state.goods, { items, selected: null, shown: null });
  dispatch(OrderEditAction.update({ goods, segment: null, originalItems: copiesOf(items) }));
  tellOfOthers(anchor);
  return false;
}

const asSaved = (kind: AnyKind, order: AnyOrder) =>
  copyWith(order, { editType: StockReceiptOrderEditType.edit, bizBillNo: savedNumber(kind, order) });

const savedLines = async (kind: AnyKind, { anchor, state }: Context) =>
  (await kind.requestOrderDetail(asSaved(kind, state), anchor)).goodsList ?? [];

async function hasSameLines(kind: AnyKind, context: Context, isRepeated: boolean) {
  const { originalItems, goodsList } = context.state;
  if (originalItems.length > MANY && kind.savedTotals) {
    const { kinds, amount } = await kind.savedTotals(asSaved(kind, context.state));
    const sum = originalItems.reduce((total, { appAmount }) => total + appAmount, 0);
    if (kinds === originalItems.length && amount === sum) return true;
  }
  // Copies, as those are: whatever a copy leaves out is no change.
  const saved = copiesOf(await savedLines(kind, context));
  const isSaved = (lines: readonly OrderGoods[]) => kind.lineChanges?.(lines, saved).length === 0;
  return isSaved(originalItems) || (isRepeated && isSaved(copiesOf(goodsList)));
}
