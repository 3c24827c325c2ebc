/*
 * Carries out what the clerk asks for on these pages. The table at the end ties each action to a
 * handler and hands over `display` where the page makes a difference; accepting, rejecting and
 * voiding come from the review code, the rest is done here. Creating, editing and reverting check
 * the right again, since a button's look doesn't settle it: the one for a new order can be enabled
 * without the right. `openOrder` supplies the order at hand with its ids.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { NO_PERMISSION } from '@/qel_biz_menu_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { openPage } from '@/toolkit/page_container';
import { actionTypes, type EffectContext, effectTable, payload } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../definition/order_display_action';
import { showSerialNos } from '../widget/serial_nos_list_widget';
import { StockOrderRevertEffect } from '../widget/stock_receipt/revert/stock_order_revert_effect';
import type { InOutDisplay, Line } from './in_out_display';
import { accept, close, type InOutDisplayState, type OpenOrder, openOrder, reject } from './in_out_review';

type Context = EffectContext<InOutDisplayState>;

export const InOutAction = actionTypes('InOutAction', {
  /** True copies the order, too. */
  revert: payload<boolean>(),
});

/** Asked for once; the line keeps them. */
async function openSerials(context: Context, line: Line, link: Element) {
  const { bizBillNo, warehouseId } = openOrder(context);
  // The numbers are written onto the line itself, so a second click needs no request. If the read
  // yields nothing, no list opens and the next click asks again.
  line.orderSerialNos ??= await KQLoading.reading(link, () =>
    StockInOutOrderService.queryGoodsSerialNosInOrder(bizBillNo, line.skuId, warehouseId),
  );
  if (line.orderSerialNos) await showSerialNos(link, line.orderSerialNos);
}

async function create({ anchor, state }: Context, { create: newOrder }: InOutDisplay) {
  // Until the shop's data is there, no right can be judged, so a click does nothing.
  const permission = state.shop.value?.permission;
  if (!permission || !newOrder) return;
  // The page's own `refusal` is asked only when the right is missing. Without one, or when it
  // gives null, the general message is shown. Refused clicks end here and aren't tracked.
  if (!permission.create) return KQToast.showError(anchor, (await newOrder.refusal?.()) ?? NO_PERMISSION);
  EventTracker.trackEvent('click_create_receipt', {
    eventName: '点击新建单据',
    eventParam: { bizType: newOrder.bizType },
  });
  await newOrder.open(anchor);
}

/**
 * Takes bare ids instead of the open order, so that `revert` can use it for a copy that isn't open
 * yet.
 */
async function edit(
  { anchor, state }: Context,
  { editRoute }: InOutDisplay,
  { bizBillNo, warehouseId }: Pick<OpenOrder, 'bizBillNo' | 'warehouseId'>,
) {
  if (!editRoute) return;
  if (!state.shop.value?.permission.edit) return KQToast.showError(anchor, NO_PERMISSION);
  await openPage(anchor, editRoute, { bizBillNo, warehouseId });
}

const copied = '同时复制一张待提交的其他出库单';

async function revert(context: Context, copySelf: boolean, display: InOutDisplay) {
  const { anchor, state } = context;
  // The ids are read before any waiting, so they stay those of the order that the clerk asked
  // about.
  const { order, bizBillNo: outBizBillNo, warehouseId, refresh } = openOrder(context);
  if (!state.shop.value?.permission.revert) return KQToast.showError(anchor, NO_PERMISSION);
  if (order.customFieldMap?.reverted) return KQToast.show(anchor, '该出库单已撤回一次，无法再撤回');
  const message = `撤回后，将自动生成一张其他出库撤回单，返回原先的出库数量。${copySelf ? copied : ''}`;
  const request = { outBizBillNo, copySelf, fromLpnId: warehouseId };
  const billNo = await StockOrderRevertEffect.revert(context, request, message);
  // Null ends it here, with neither a refresh nor a copy. Any other result refreshes the order,
  // but an empty number opens no copy, even with `copySelf`.
  if (billNo === null) return;
  // The copy opens at once: by the time that the order is there anew, the clerk may be at another job.
  const openCopy = () => edit(context, display, { bizBillNo: billNo, warehouseId });
  await Promise.all([refresh(), copySelf && billNo && openCopy()]);
}

/** What all pages of orders into and out of stock can do. */
export const inOutEffects = (display: InOutDisplay) =>
  effectTable<InOutDisplayState>()
    .on(OrderDisplayAction.createOrder, (context) => create(context, display))
    .on(OrderDisplayAction.onOrderEdit, (context) => edit(context, display, openOrder(context)))
    .on(OrderDisplayAction.onOrderAccept, accept)
    .on(OrderDisplayAction.onOrderReject, reject)
    .on(OrderDisplayAction.onOrderCancel, close)
    .on(OrderDisplayAction.onGoodsSerialDetail, (context, { line, link }) =>
      openSerials(context, line as Line, link as Element),
    )
    .on(InOutAction.revert, (context, copySelf) => revert(context, copySelf, display));
