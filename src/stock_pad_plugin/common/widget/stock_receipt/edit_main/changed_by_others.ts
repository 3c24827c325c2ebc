import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import { keepAsItIs, sendFrom } from '../sending';
import type { AnyKind } from './order_edit_kind';
import { type AnyOrder, OrderEditAction } from './order_edit_state';
import { refreshLists } from './refresh_lists';
import { hasSameLines, savedLines, savedNumber } from './saved_lines';
import { isSameOrder, openOrder, sendOrder, sentOrder } from './sent_order';
import { copiesOf } from './with_saved_lines';

type Context = EffectContext<AnyOrder>;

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
  const isAsBefore = await keepAsItIs(context, () =>
    KQLoading.reading(anchor, () => hasSameLines(kind, context, { orAsNow: isRepeated })),
  );
  // Null once the clerk has left it.
  if (isAsBefore !== false) return isAsBefore === true;
  await sendOrder(kind, context, sentOrder(kind, context.state, true));
  refreshLists(kind);
  const items = await sendFrom(context, () => savedLines(kind, context));
  const goods = copyWith(context.state.goods, { items, selected: null, shown: null });
  dispatch(OrderEditAction.update({ goods, segment: null, originalItems: copiesOf(items) }));
  tellOfOthers(anchor);
  return false;
}
