/*
 * Removes lines from an order, either by a given test or after the server has refused some of
 * them. For a refusal, the error is unpacked, its items are named from the lines sent, and a
 * dialog is shown before anything is removed.
 */
import { ServiceError } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { OrderErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';
import type { EffectContext } from '@/toolkit/page_store';
import { nameRefused } from '../edit/order_error_goods_list/name_refused';
import { showOrderErrorGoodsList } from '../edit/order_error_goods_list/show_order_error_goods_list';
import { confirmRemoval } from '../pre_check/confirm_removal';
import type { AnyKind } from './order_edit_kind';
import { type AnyOrder, OrderEditAction } from './order_edit_state';

type Context = EffectContext<AnyOrder>;

/**
 * Dispatches a filtered copy; the list in the state is left as it was.
 */
export function takeOutLines({ state, dispatch }: Context, isGone: (line: OrderGoods) => boolean) {
  dispatch(OrderEditAction.update({ goodsList: state.goodsList.filter((line) => !isGone(line)) }));
}

/**
 * Shows which of the lines sent the server has refused, and takes them out where the clerk and the order allow it.
 * Passes on other failures.
 */
export async function takeOutRefused(
  context: Context,
  thrown: unknown,
  sent: readonly OrderGoods[],
  { removal = {} }: Pick<AnyKind, 'removal'>,
) {
  const { anchor } = context;
  const error = ServiceError.error<OrderErrorItems>(thrown);
  const refused = error.errorDataInfo?.errorItems ?? [];
  if (refused.length === 0) throw error;
  const named = nameRefused(refused, sent);
  const isToGo = await showOrderErrorGoodsList(
    anchor,
    named,
    removal.hint
      ? { hintMessage: removal.hint(refused.length) }
      : { buttonTitle: '移除商品', confirm: confirmRemoval },
  );
  // With a hint the dialog only informs: the lines stay, whatever it returns.
  if (!isToGo || removal.hint) return;
  // Matching goes by SKU, so all lines of a refused SKU go, and so do lines that need one.
  const isRefused = (line: OrderGoods) =>
    named.some(({ skuId }) => skuId === line.skuId || (skuId !== null && removal.needs?.(line, skuId)));
  // Tests the lines of now, not those sent. With `last` set, 3 refused of 3 stay and a toast says
  // why; 2 of 3 are removed.
  if (removal.last && context.state.goodsList.every(isRefused)) KQToast.showError(anchor, removal.last);
  else takeOutLines(context, isRefused);
}
