import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { closePage } from '@/toolkit/page_container';
import { copyWith, type EffectContext, effectTable } from '@/toolkit/page_store';
import { BottomBarEffectAction } from '../edit/bottom_bar_state';
import type { OrderEditKind } from './order_edit_kind';
import { type GoodsForOrder, OrderEditAction, type OrderEditState } from './order_edit_state';
import { putIntoOrder } from './put_into_order';

/** What every page that edits a stock order does. */
export function orderEditEffects<Detail, Line extends OrderGoods, Shop>(
  kind: OrderEditKind<Detail, Line, Shop>,
) {
  type Context = EffectContext<OrderEditState<Detail, Line, Shop>>;

  async function batchSubmit({ anchor, state }: Context, isDraft: boolean) {
    const stopped = state.goodsList.length === 0 ? '单据明细不能为空' : kind.checkGoods?.(state, isDraft);
    if (stopped) return KQToast.showError(anchor, stopped);
    const failed = state.goodsList.filter((line) => !kind.orderItemIsMatchCheck(state, line));
    if (failed.length > 0) return KQToast.showError(anchor, '商品数量不能为0');
    const done = await KQLoading.during(anchor, () => kind.createCommitRequest(state, isDraft));
    // By the host: the page is about to close.
    KQToast.showSuccess(null, done);
    closePage(anchor, true);
  }

  return effectTable<OrderEditState<Detail, Line, Shop>>()
    .on(OrderEditAction.insertOrUpdateList, insertOrUpdateList)
    .on(OrderEditAction.leave, async ({ anchor }) => {
      if ((await showAlert(anchor, '确定放弃编辑吗?', ['取消', '确定'])) === '确定') closePage(anchor);
    })
    .on(BottomBarEffectAction.onCommit, (context) => batchSubmit(context, false))
    .on(BottomBarEffectAction.onDraft, (context) => batchSubmit(context, true));
}

function insertOrUpdateList(
  { state, dispatch }: EffectContext<OrderEditState>,
  { goodsList, isNonSpec }: GoodsForOrder,
) {
  const { goods } = state;
  const selected = isNonSpec && goodsList.length === 1 ? (goodsList[0]?.uniqueId ?? null) : null;
  const items = putIntoOrder(goods.items, goodsList);
  dispatch(OrderEditAction.update({ goods: copyWith(goods, { items, selected }) }));
  goods.scrollGroup.jumpTo(0);
  if (selected) goods.position.show(selected);
}
