import { KQToast } from '@/qelkitplugins_ui';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { ErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';
import type { EffectContext } from '@/toolkit/page_store';
import { nameRefused } from '../edit/order_error_goods_list/name_refused';
import { showOrderErrorGoodsList } from '../edit/order_error_goods_list/show_order_error_goods_list';
import { confirmRemoval } from '../pre_check/confirm_removal';
import type { OrderEditKind } from './order_edit_kind';
import { OrderEditAction, type OrderEditState } from './order_edit_state';

type Context<Detail, Line extends OrderGoods, Shop> = EffectContext<OrderEditState<Detail, Line, Shop>>;

export function takeOutLines<Detail, Line extends OrderGoods, Shop>(
  { state, dispatch }: Context<Detail, Line, Shop>,
  isGone: (line: Line) => boolean,
) {
  dispatch(OrderEditAction.update({ goodsList: state.goodsList.filter((line) => !isGone(line)) }));
}

/** Shows which of the lines sent the server has refused, and takes them out where the clerk and the order allow it. */
export async function takeOutRefused<Detail, Line extends OrderGoods, Shop>(
  context: Context<Detail, Line, Shop>,
  refused: ErrorItems[],
  sent: readonly Line[],
  { removal = {}, needs }: Pick<OrderEditKind<Detail, Line, Shop>, 'removal' | 'needs'>,
) {
  const { anchor } = context;
  const isToGo = await showOrderErrorGoodsList(
    anchor,
    nameRefused(refused, sent),
    removal.hint
      ? { hintMessage: removal.hint(refused.length) }
      : { buttonTitle: '移除商品', confirm: confirmRemoval },
  );
  if (!isToGo || removal.hint) return;
  const isRefused = (line: Line) =>
    refused.some(({ skuId }) => skuId === line.skuId || (skuId !== null && needs?.(line, skuId)));
  if (removal.last && context.state.goodsList.every(isRefused)) KQToast.showError(anchor, removal.last);
  else takeOutLines(context, isRefused);
}
