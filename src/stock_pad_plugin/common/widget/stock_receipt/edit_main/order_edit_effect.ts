import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { closePage } from '@/toolkit/page_container';
import { copyWith, type EffectContext, effectTable } from '@/toolkit/page_store';
import { StockReceiptCreate } from '../create';
import { BottomBarEffectAction } from '../edit/bottom_bar_state';
import { showPreCheck } from '../pre_check/show_pre_check';
import type { OrderEditKind } from './order_edit_kind';
import {
  type GoodsForOrder,
  OrderEditAction,
  OrderEditBasicAction,
  type OrderEditState,
} from './order_edit_state';
import { putIntoOrder } from './put_into_order';

/** What every page that edits a stock order does. */
export function orderEditEffects<Detail, Line extends OrderGoods, Shop>(
  kind: OrderEditKind<Detail, Line, Shop>,
) {
  type Context = EffectContext<OrderEditState<Detail, Line, Shop>>;

  async function batchSubmit(context: Context, isDraft: boolean) {
    const { anchor, state } = context;
    const stopped = state.goodsList.length === 0 ? '单据明细不能为空' : kind.checkGoods?.(state, isDraft);
    if (stopped) return KQToast.showError(anchor, stopped);
    const failed = state.goodsList.filter((line) => !kind.orderItemIsMatchCheck(state, line));
    if (failed.length > 0) return preCheck(context, failed);
    const done = await KQLoading.during(anchor, () => kind.createCommitRequest(state, isDraft));
    // By the host: the page is about to close.
    KQToast.showSuccess(null, done);
    closePage(anchor, true);
  }

  /** Nothing is sent from there: the clerk commits again. */
  function preCheck(context: Context, failedItems: Line[]) {
    void showPreCheck(context.anchor, kind, context.state, {
      failedItems,
      update: (goodsList) => context.dispatch(OrderEditAction.insertOrUpdateList({ goodsList })),
      remove: (lines) => removeLines(context, lines),
    });
  }

  return effectTable<OrderEditState<Detail, Line, Shop>>()
    .on(OrderEditAction.insertOrUpdateList, insertOrUpdateList)
    .on(OrderEditBasicAction.onModifyBasic, async ({ anchor, state, dispatch }) => {
      const detail = await StockReceiptCreate.edit(anchor, kind, state);
      if (detail) dispatch(OrderEditAction.update({ detail }));
    })
    .on(OrderEditAction.leave, async ({ anchor }) => {
      if ((await showAlert(anchor, '确定放弃编辑吗?', ['取消', '确定'])) === '确定') closePage(anchor);
    })
    .on(BottomBarEffectAction.onCommit, (context) => batchSubmit(context, false))
    .on(BottomBarEffectAction.onDraft, (context) => batchSubmit(context, true));
}

/** The order then has none of these. */
const removeLines = <Line extends OrderGoods>(
  { state, dispatch }: Pick<EffectContext<OrderEditState<unknown, Line>>, 'state' | 'dispatch'>,
  lines: readonly Line[],
) => {
  const ids = new Set(lines.map(({ uniqueId }) => uniqueId));
  const goodsList = state.goodsList.filter(({ uniqueId }) => !ids.has(uniqueId));
  dispatch(OrderEditAction.update({ goodsList }));
};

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
