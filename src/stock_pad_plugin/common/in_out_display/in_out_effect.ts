import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { copyText } from '@/common_plugin/utils/copy_text';
import { DialogButtonStyle, KQDialog, KQLoading, KQToast } from '@/qelkitplugins_ui';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import type { StockInOutOrderItem } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_model';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { type Anchor, openPage } from '@/toolkit/page_container';
import { actionTypes, type EffectContext, effectTable, payload } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../definition/order_display_action';
import { showSerialNos } from '../widget/serial_nos_list_widget';
import type { OrderDisplayState } from '../widget/stock_receipt/display_main/order_display_state';
import { sendAboutOrder } from '../widget/stock_receipt/display_main/send_about_order';
import { StockOrderRevertEffect } from '../widget/stock_receipt/revert/stock_order_revert_effect';
import type { InOutDisplay, InOutDisplayShop, Line, Order } from './in_out_display';

type State = OrderDisplayState<StockInOutOrderItem, Order, InOutDisplayShop>;
type Context = EffectContext<State>;

export const InOutAction = actionTypes('InOutAction', {
  /** True copies the order, too. */
  revert: payload<boolean>(),
});

/** The order as the server is asked about it; buttons stand only below one. Once it answers, another may be open. */
function openOrder(context: Context) {
  const { state, dispatch } = context;
  const order = state.order.value as Order;
  const row = state.order.asked;
  const refresh = () => dispatch(OrderDisplayAction.onOrderRefresh(row));
  const send = <Answer>(ask: () => Promise<Answer>) => sendAboutOrder(context, row, ask);
  return { order, bizBillNo: order.bizBillNo ?? '', warehouseId: order.lpnId, send, refresh };
}

type OpenOrder = ReturnType<typeof openOrder>;

/** Voids an order, or refuses it with a reason, and shows it as it is then. */
async function end(anchor: Anchor, order: OpenOrder, refuseReason: string | null) {
  const { bizBillNo, warehouseId, send, refresh } = order;
  const isVoided = refuseReason === null;
  await send(() =>
    StockInOutOrderService.closeOrRefuse(bizBillNo, isVoided, warehouseId, isVoided ? {} : { refuseReason }),
  );
  KQToast.showSuccess(anchor, isVoided ? '作废成功' : '驳回成功');
  await refresh();
}

async function accept(context: Context) {
  const { order, bizBillNo, warehouseId, send, refresh } = openOrder(context);
  const { anchor } = context;
  const url = await send(() =>
    StockInOutOrderService.auditAccept(
      bizBillNo,
      order.orderBizType ?? StockOrderBizType.unknown,
      warehouseId,
    ),
  );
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

const reject = (context: Context) => {
  const { anchor } = context;
  const order = openOrder(context);
  const send = (reason: string) =>
    reason.trim() ? end(anchor, order, reason) : KQToast.showError(anchor, '请输入驳回原因');
  return KQDialog.showInputDialog(
    '审核驳回',
    '请填写驳回原因告知申请的仓库/门店',
    [{ title: '取消' }, { title: '确定', style: DialogButtonStyle.main, onPressed: send }],
    '请输入驳回原因',
  );
};

const close = (context: Context) => {
  const order = openOrder(context);
  const send = () => end(context.anchor, order, null);
  return KQDialog.showNormalDialog('作废申请单', '确认作废吗', [
    { title: '取消' },
    { title: '作废', style: DialogButtonStyle.main, onPressed: send },
  ]);
};

/** Asked for once; the line keeps them. */
async function openSerials(context: Context, line: Line, link: Element) {
  const { bizBillNo, warehouseId } = openOrder(context);
  line.orderSerialNos ??= await KQLoading.reading(link, () =>
    StockInOutOrderService.queryGoodsSerialNosInOrder(bizBillNo, line.skuId, warehouseId),
  );
  if (line.orderSerialNos) await showSerialNos(link, line.orderSerialNos);
}

const REFUSED = '暂无权限，请联系管理员开通';

async function create({ anchor, state }: Context, { create: newOrder }: InOutDisplay) {
  const permission = state.shop.value?.permission;
  if (!permission || !newOrder) return;
  if (!permission.create) return KQToast.showError(anchor, (await newOrder.refusal?.()) ?? REFUSED);
  EventTracker.trackEvent('click_create_receipt', {
    eventName: '点击新建单据',
    eventParam: { bizType: newOrder.bizType },
  });
  await newOrder.open(anchor);
}

async function edit(
  { anchor, state }: Context,
  { editRoute }: InOutDisplay,
  { bizBillNo, warehouseId }: Pick<OpenOrder, 'bizBillNo' | 'warehouseId'>,
) {
  if (!editRoute) return;
  if (!state.shop.value?.permission.edit) return KQToast.showError(anchor, REFUSED);
  await openPage(anchor, editRoute, { bizBillNo, warehouseId });
}

const copied = '同时复制一张待提交的其他出库单';

async function revert(context: Context, copySelf: boolean, display: InOutDisplay) {
  const { anchor, state } = context;
  const { order, bizBillNo: outBizBillNo, warehouseId, refresh } = openOrder(context);
  if (!state.shop.value?.permission.revert) return KQToast.showError(anchor, REFUSED);
  if (order.customFieldMap?.reverted) return KQToast.show(anchor, '该出库单已撤回一次，无法再撤回');
  const message = `撤回后，将自动生成一张其他出库撤回单，返回原先的出库数量。${copySelf ? copied : ''}`;
  const request = { outBizBillNo, copySelf, fromLpnId: warehouseId };
  const billNo = await StockOrderRevertEffect.revert(anchor, request, message);
  if (billNo === null) return;
  await refresh();
  if (copySelf && billNo) await edit(context, display, { bizBillNo: billNo, warehouseId });
}

/** What all pages of orders into and out of stock can do. */
export const inOutEffects = (display: InOutDisplay) =>
  effectTable<State>()
    .on(OrderDisplayAction.createOrder, (context) => create(context, display))
    .on(OrderDisplayAction.onOrderEdit, (context) => edit(context, display, openOrder(context)))
    .on(OrderDisplayAction.onOrderAccept, accept)
    .on(OrderDisplayAction.onOrderReject, reject)
    .on(OrderDisplayAction.onOrderCancel, close)
    .on(OrderDisplayAction.onGoodsSerialDetail, (context, { line, link }) =>
      openSerials(context, line as Line, link as Element),
    )
    .on(InOutAction.revert, (context, copySelf) => revert(context, copySelf, display));
