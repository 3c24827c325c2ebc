import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../definition/stock_receipt_order_edit_type';
import { keepAsItIs, sendFrom } from '../sending';
import type { AnyKind } from './order_edit_kind';
import { type AnyOrder, OrderEditAction } from './order_edit_state';
import { refreshLists } from './refresh_lists';
import {
  commitOrder,
  isSameOrder,
  savedNumber,
  sentOrder,
  settleDraft,
  unansweredOrders,
} from './unanswered_order';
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
  const last = unansweredOrders.get(context);
  // It was looked at before, and is booked once. If it is by now, its lines would look like somebody else's.
  if (last && isSameOrder(last, sentOrder(kind, state, false))) return true;
  if (last) await sendFrom(context, () => settleDraft(kind, context, false));
  const isAsBefore = await keepAsItIs(context, () =>
    KQLoading.reading(anchor, () => hasSameLines(kind, context)),
  );
  // Null once the clerk has left it.
  if (isAsBefore !== false) return isAsBefore === true;
  await sendFrom(context, async () => {
    await commitOrder(kind, context, true);
    refreshLists(kind);
    const items = await savedLines(kind, context);
    const goods = copyWith(context.state.goods, { items, selected: null, shown: null });
    dispatch(OrderEditAction.update({ goods, segment: null, originalItems: copiesOf(items) }));
  });
  tellOfOthers(anchor);
  return false;
}

const asSaved = (kind: AnyKind, order: AnyOrder) =>
  copyWith(order, { editType: StockReceiptOrderEditType.edit, bizBillNo: savedNumber(kind, order) });

const savedLines = async (kind: AnyKind, { anchor, state }: Context) =>
  (await kind.requestOrderDetail(asSaved(kind, state), anchor)).goodsList ?? [];

async function hasSameLines(kind: AnyKind, context: Context) {
  const { originalItems } = context.state;
  if (originalItems.length > MANY && kind.savedTotals) {
    const { kinds, amount } = await kind.savedTotals(asSaved(kind, context.state));
    const sum = originalItems.reduce((total, { appAmount }) => total + appAmount, 0);
    if (kinds === originalItems.length && amount === sum) return true;
  }
  // Copies, as those are: whatever a copy leaves out is no change.
  return kind.lineChanges?.(originalItems, copiesOf(await savedLines(kind, context))).length === 0;
}
