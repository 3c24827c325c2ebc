import { isRefusal, ServiceError } from '@/qel_net_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { OrderErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';
import { closePage } from '@/toolkit/page_container';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import { showPreCheck } from '../pre_check/show_pre_check';
import { keepAsItIs } from '../sending';
import { showsWhatIsSaved } from './changed_by_others';
import type { AnyKind } from './order_edit_kind';
import { type AnyOrder, OrderEditAction } from './order_edit_state';
import { refreshLists } from './refresh_lists';
import { isSameOrder, sendOrder, sentOrder, settleDraft } from './sent_order';
import { takeOutLines, takeOutRefused } from './take_out_lines';

/**
 * Waits for the scans that are still to come in. Sounds have told the clerk that they are in the order: after one that
 * has failed he looks at it again. False, too, once he has left the page, as he can while the host is asked for a right.
 */
export async function allScansAreIn(context: EffectContext<AnyOrder>) {
  const { scans } = context.state;
  if (scans.isBusy && !(await KQLoading.reading(context.anchor, () => scans.settled()))) return false;
  return context.mounted;
}

/** Whether the clerk wants to finish the order, and is still there. */
async function isConfirmed({ confirm }: AnyKind, context: EffectContext<AnyOrder>) {
  const { state, anchor } = context;
  if (confirm && !(await keepAsItIs(context, () => confirm(state, anchor)))) return false;
  return context.mounted;
}

/** Sends the order, or says what has to be mended first. */
export async function batchSubmit(kind: AnyKind, context: EffectContext<AnyOrder>, isDraft: boolean) {
  const { anchor } = context;
  if (!(await allScansAreIn(context))) return;
  const { state } = context;
  const nothing = state.goodsList.length === 0 ? '单据明细不能为空' : null;
  const stopped = kind.checkGoods?.(state, isDraft) ?? nothing;
  if (stopped) {
    showWrongLine(kind, context, stopped);
    return KQToast.showError(anchor, stopped);
  }

  const failedItems = state.goodsList.filter((line) => !kind.orderItemIsMatchCheck(state, line, isDraft));
  // Nothing is sent from there: the clerk commits again.
  if (failedItems.length > 0) return void state.scans.next(() => mend(kind, context, failedItems, isDraft));
  if (!isDraft && !(await isConfirmed(kind, context))) return;
  StockReceiptSubmitTracker.markValue((receipt) => {
    receipt.submitTime = Date.now();
    receipt.totalSku = state.goodsList.length;
    receipt.finish = !isDraft;
  });
  const now = () => sentOrder(kind, context.state, isDraft);
  try {
    await settleDraft(kind, context, now());
    // Also what came in while the clerk was asked.
    if (!isDraft && !((await showsWhatIsSaved(kind, context)) && context.mounted)) return;
    const sent = now();
    const done = await sendOrder(kind, context, sent);
    StockReceiptSubmitTracker.success();
    // By the host: the page is about to close.
    if (isSameOrder(sent, now())) KQToast.showSuccess(null, done);
    else KQToast.showError(null, `${done ?? '已提交'}，但提交后的修改未保存`);
    refreshLists(kind);
    closePage(anchor, true);
  } catch (thrown) {
    trackFailure(thrown);
    if (isRefusal(thrown)) void kind.onRefused?.(context).catch(() => {});
    await takeOutRefused(context, thrown, now().lines, kind);
  }
}

/** Tells the tracking which lines were refused, or what else has failed. */
function trackFailure(thrown: unknown) {
  const { message, errorDataInfo } = ServiceError.error<OrderErrorItems>(thrown);
  const errorDetail = errorDataInfo?.errorItems?.map((item) => item.toJson()) ?? [];
  const isRefused = errorDetail.length > 0;
  StockReceiptSubmitTracker.fail(
    isRefused ? { errorMsg: '提交商品错误', errorDetail } : { errorMsg: message },
  );
}

/** Brings the first line into sight that a problem is about: in a long order the clerk would have to search for it. */
function showWrongLine(
  kind: AnyKind,
  { state: { goods }, dispatch }: EffectContext<AnyOrder>,
  problem: string,
) {
  const selected = goods.items.find((line) => kind.checkSkus?.([line]) === problem)?.uniqueId;
  if (!selected) return;
  const marked = copyWith(goods, { selected, shown: null, showError: true });
  dispatch(OrderEditAction.update({ segment: null, goods: marked }));
  goods.position.show(selected);
}

function mend(kind: AnyKind, context: EffectContext<AnyOrder>, failedItems: OrderGoods[], isDraft: boolean) {
  const { anchor, state, dispatch } = context;
  const remove = (lines: OrderGoods[]) =>
    takeOutLines(context, ({ uniqueId }) => lines.some((line) => line.uniqueId === uniqueId));
  return showPreCheck(anchor, kind, state, {
    failedItems,
    isDraft,
    orderLines: () => context.state.goodsList,
    update: (goodsList) => dispatch(OrderEditAction.insertOrUpdateList({ goodsList })),
    remove: kind.removal?.hint ? undefined : remove,
    hintMessage: kind.removal?.hint?.(failedItems.length),
  });
}
