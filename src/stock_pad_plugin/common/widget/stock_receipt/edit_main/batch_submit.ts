import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { SupplyReceiptBiz } from '@/stock_common_plugin/common/definition/receipt';
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type {
  ErrorItems,
  OrderErrorItems,
} from '@/stock_common_plugin/feature/stock/model/order_error_items';
import { type Anchor, closePage } from '@/toolkit/page_container';
import type { EffectContext } from '@/toolkit/page_store';
import { OrderDisplayAction, type StockOrderList } from '../../../definition/order_display_action';
import { showOrderErrorGoodsList } from '../edit/order_error_goods_list/show_order_error_goods_list';
import { confirmRemoval } from '../pre_check/confirm_removal';
import { showPreCheck } from '../pre_check/show_pre_check';
import { isSending, sendFrom, waitForAnswer } from '../sending';
import type { OrderEditKind, Removal } from './order_edit_kind';
import { OrderEditAction, type OrderEditState } from './order_edit_state';

/** The lists that show an order once it is saved. */
const lists: Partial<Record<SupplyReceiptBiz, StockOrderList>> = {
  stockAllot: 'transfer',
  stockCheck: 'check',
  demandApply: 'demandApply',
  manufactureOrder: 'manufacture',
};

/** Sends the order, or says what has to be mended first. */
export async function batchSubmit<Detail, Line extends OrderGoods, Shop>(
  kind: OrderEditKind<Detail, Line, Shop>,
  context: EffectContext<OrderEditState<Detail, Line, Shop>>,
  isDraft: boolean,
) {
  const { anchor, dispatch } = context;
  // Sounds have told the clerk that his scans are in the order; after one that has failed he looks at it again.
  const { scans } = context.state;
  if (scans.isBusy && !(await KQLoading.reading(anchor, () => scans.settled()))) return;
  if (isSending(context)) return waitForAnswer(context);
  const { state } = context;
  const nothing = state.goodsList.length === 0 ? '单据明细不能为空' : null;
  const stopped = kind.checkGoods?.(state, isDraft) ?? nothing;
  if (stopped) return KQToast.showError(anchor, stopped);
  const remove = (isGone: (line: Line) => boolean) =>
    dispatch(OrderEditAction.update({ goodsList: context.state.goodsList.filter((line) => !isGone(line)) }));

  const failedItems = state.goodsList.filter((line) => !kind.orderItemIsMatchCheck(state, line));
  if (failedItems.length > 0) {
    // Nothing is sent from there: the clerk commits again.
    const hintMessage = kind.removal?.hint?.(failedItems.length);
    const takeOut = (lines: Line[]) =>
      remove(({ uniqueId }) => lines.some((line) => line.uniqueId === uniqueId));
    const mend = () =>
      showPreCheck(anchor, kind, state, {
        failedItems,
        orderLines: () => context.state.goodsList,
        update: (goodsList) => dispatch(OrderEditAction.insertOrUpdateList({ goodsList })),
        remove: hintMessage ? undefined : takeOut,
        hintMessage,
      });
    void scans.next(mend);
    return;
  }
  StockReceiptSubmitTracker.markValue((receipt) => {
    receipt.submitTime = Date.now();
    receipt.totalSku = state.goodsList.length;
    receipt.finish = !isDraft;
  });
  const lines = [...state.goodsList];
  try {
    const done = await sendFrom(context, () => kind.createCommitRequest(state, isDraft));
    StockReceiptSubmitTracker.success();
    const { detail, goodsList } = context.state;
    const isAsSent =
      detail === state.detail &&
      goodsList.length === lines.length &&
      goodsList.every((line, at) => line === lines[at]);
    // By the host: the page is about to close.
    if (isAsSent) KQToast.showSuccess(null, done);
    else KQToast.showError(null, `${done ?? '已提交'}，但提交后的修改未保存`);
    QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh(lists[kind.bizType] ?? 'inOut'));
    closePage(anchor, true);
  } catch (thrown) {
    const error = ServiceError.error<OrderErrorItems>(thrown);
    StockReceiptSubmitTracker.fail({ errorMsg: error.message });
    const refused = error.errorDataInfo?.errorItems ?? [];
    if (refused.length === 0) throw error;
    if (!(await isToRemove(anchor, refused, state.goodsList, kind.removal))) return;
    const isRefused = ({ skuId }: Line) => refused.some((item) => item.skuId === skuId);
    const last = kind.removal?.last;
    if (last && context.state.goodsList.every(isRefused)) KQToast.showError(anchor, last);
    else remove(isRefused);
  }
}

/** Shows what the server has refused, and asks whether it shall go, where it can. */
async function isToRemove(
  anchor: Anchor,
  refused: ErrorItems[],
  lines: readonly OrderGoods[],
  removal: Removal | undefined,
) {
  for (const item of refused) {
    const line = lines.find(({ skuId }) => skuId === item.skuId) ?? null;
    item.fillErrorItemsData(line, ({ productName }) => productName ?? null);
  }
  if (!removal?.hint)
    return showOrderErrorGoodsList(anchor, refused, { buttonTitle: '移除商品', confirm: confirmRemoval });
  await showOrderErrorGoodsList(anchor, refused, { hintMessage: removal.hint(refused.length) });
  return false;
}
