/*
 * Carries out what the clerk asks for on the page of checks: begin one, change one, void one, or
 * look at serial numbers. The first three look at the shop's rights at the moment of the press and
 * answer a refusal with a toast. A new check and a change share openEditor and differ in whether
 * an order is handed over.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { KQDialog, KQToast, orCancel } from '@/qelkitplugins_ui';
import { NOT_ALLOWED } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import type { CheckOrder } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import { CheckService } from '@/stock_common_plugin/feature/stock_check/service/check_service';
import { openPage } from '@/toolkit/page_container';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../common/definition/order_display_action';
import { showSerialNos } from '../../common/widget/serial_nos_list_widget';
import { sendAboutOrder } from '../../common/widget/stock_receipt/display_main/send_about_order';
import { LocalizedStockCheckInfo } from './localized_stock_check_info';
import type { CheckDisplayState, CheckShop } from './stock_check_display';

type Context = EffectContext<CheckDisplayState>;

/** Below an order, and above a button for a new one, the shop is there. */
const shopOf = ({ state }: Context) => state.shop.value as CheckShop;

/**
 * Null for orderDetail begins a new check. The editor is told of blindness, the opposite of
 * checkVisible.
 */
const openEditor = (context: Context, orderDetail: CheckOrder | null) => {
  const { checkVisible, supportLotCode } = shopOf(context);
  return openPage(context.anchor, '//stock/check_daily_order_edit', {
    orderDetail,
    isBlindCheck: !checkVisible,
    lotSupport: supportLotCode,
  });
};

function newOrder(context: Context) {
  // canCreate already includes the right to edit, so a clerk without that right gets this message
  // too.
  if (!shopOf(context).canCreate)
    return KQToast.showError(context.anchor, LocalizedStockCheckInfo.errorTipForForbiddenCreat);
  // Not waited for, so the editor opens without regard to how long the tracking takes.
  void EventTracker.trackEvent('click_create_receipt', {
    eventName: '点击新建单据',
    eventParam: { bizType: 'stockCheck' },
  });
  return openEditor(context, null);
}

function cancel(context: Context) {
  const { anchor, state } = context;
  const { permStockCheckCancel, lpnId } = shopOf(context);
  if (!permStockCheckCancel) return KQToast.showError(anchor, NOT_ALLOWED);
  // Another one may be open once the clerk has answered.
  const { asked: row } = state.order;
  // The steps depend on their order: if sending fails, the error leaves here, and neither the
  // refresh nor the success message follows.
  const close = async () => {
    await sendAboutOrder(context, row, () => CheckService.closeCheckOrder(row?.bizBillNo ?? '', lpnId));
    // 'check' is the word that the page names in hears.
    QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('check'));
    KQToast.showSuccess(anchor, '作废成功');
  };
  // close is handed over as the answer to "作废" and does not run before it. The dialog's promise is
  // returned, so that a failed close reaches whoever dispatched the action.
  return KQDialog.showNormalDialog('确定要作废盘点单吗？', null, orCancel('作废', close));
}

/**
 * A change hands over the order as it is loaded at that moment. For serial numbers, line holds the
 * list of numbers itself, hence the cast.
 */
export const stockCheckEffects = effectTable<CheckDisplayState>()
  .on(OrderDisplayAction.createOrder, newOrder)
  .on(OrderDisplayAction.onOrderCancel, cancel)
  .on(OrderDisplayAction.onOrderEdit, (context) =>
    shopOf(context).permStockCheckEdit
      ? openEditor(context, context.state.order.value)
      : KQToast.showError(context.anchor, NOT_ALLOWED),
  )
  .on(OrderDisplayAction.onGoodsSerialDetail, (_, { line, link }) => showSerialNos(link, line as string[]));
