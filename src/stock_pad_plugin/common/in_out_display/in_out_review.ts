/*
 * Carries out the review actions on an open order: accepting it, refusing it with a reason, and
 * voiding it. Each action starts with `openOrder`, which takes the order, its number and its row
 * at that moment, so the later steps keep to that order even when another one is opened while a
 * dialog or a request is pending. Refusing and voiding share one path, `end`, which sends, reports
 * success and reloads. Accepting finishes the same way, unless the server answers with a link to
 * goods that stand in the way.
 */
import { copyText } from '@/common_plugin/utils/copy_text';
import { DialogButtonStyle, KQDialog, KQToast, orCancel } from '@/qelkitplugins_ui';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import type { StockInOutOrderItem } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_model';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import type { Anchor } from '@/toolkit/page_container';
import type { EffectContext } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../definition/order_display_action';
import type { OrderDisplayState } from '../widget/stock_receipt/display_main/order_display_state';
import { sendAboutOrder } from '../widget/stock_receipt/display_main/send_about_order';
import type { InOutDisplayShop, Order } from './in_out_display';

export type InOutDisplayState = OrderDisplayState<StockInOutOrderItem, Order, InOutDisplayShop>;
type Context = EffectContext<InOutDisplayState>;

/** The order as the server is asked about it; buttons stand only below one. Once it answers, another may be open. */
export function openOrder(context: Context) {
  const { state, dispatch } = context;
  const order = state.order.value as Order;
  const row = state.order.asked;
  const refresh = () => dispatch(OrderDisplayAction.onOrderRefresh(row));
  const send = <Answer>(ask: () => Promise<Answer>) => sendAboutOrder(context, row, ask);
  return { order, bizBillNo: order.bizBillNo ?? '', warehouseId: order.lpnId, send, refresh };
}

export type OpenOrder = ReturnType<typeof openOrder>;

/** Voids an order, or refuses it with a reason, and shows it as it is then. */
async function end(anchor: Anchor, order: OpenOrder, refuseReason: string | null) {
  const { bizBillNo, warehouseId, send, refresh } = order;
  // Null is the sign for voiding, so even an empty string would count as a refusal; `reject` lets
  // no blank reason through to here.
  const isVoided = refuseReason === null;
  // Awaited first: if this rejects, neither the success message nor the reload happens.
  await send(() =>
    StockInOutOrderService.closeOrRefuse(bizBillNo, isVoided, warehouseId, isVoided ? {} : { refuseReason }),
  );
  KQToast.showSuccess(anchor, isVoided ? '作废成功' : '驳回成功');
  await refresh();
}

export async function accept(context: Context) {
  const { order, bizBillNo, warehouseId, send, refresh } = openOrder(context);
  const { anchor } = context;
  const url = await send(() =>
    StockInOutOrderService.auditAccept(
      bizBillNo,
      order.orderBizType ?? StockOrderBizType.unknown,
      warehouseId,
    ),
  );
  // An empty answer means that the order is accepted. A link means that it is not, so this path
  // shows the dialog and does not reload the order.
  if (!url) {
    KQToast.showSuccess(anchor, '审核成功');
    return refresh();
  }
  return KQDialog.showNormalDialog(
    '部分商品异常，无法通过审核',
    '该单据部分商品存在异常，请先驳回审核，修改后再次提交。可复制问题链接，在 PC 端下载商品异常列表。',
    [
      { title: '知道了' },
      { title: '复制链接', style: DialogButtonStyle.main, onPressed: () => copyText(anchor, url) },
    ],
  );
}

export const reject = (context: Context) => {
  const { anchor } = context;
  const order = openOrder(context);
  // A reason of nothing but spaces only brings up the error, and no request goes out.
  const send = (reason: string) =>
    reason.trim() ? end(anchor, order, reason) : KQToast.showError(anchor, '请输入驳回原因');
  return KQDialog.showInputDialog(
    '审核驳回',
    '请填写驳回原因告知申请的仓库/门店',
    orCancel('确定', send),
    '请输入驳回原因',
  );
};

export const close = (context: Context) => {
  const order = openOrder(context);
  const send = () => end(context.anchor, order, null);
  return KQDialog.showNormalDialog('作废申请单', '确认作废吗', orCancel('作废', send));
};
