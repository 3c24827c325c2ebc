import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { effectTable } from '@/toolkit/page_store';
import { afterPrinting } from '@/trade_common_plugin/common/utils/after_printing';
import { PICK_TICKET } from '@/trade_common_plugin/common/utils/order_event';
import { reloadOrders } from '@/trade_common_plugin/feature/order/widget/list/open_order';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import {
  FulfillHomeAction,
  type FulfillOrderHomeState,
  fulfillNoOf,
  orders,
} from './fulfill_order_home_state';

const AT_ONCE = 20;

/** Prints the pick tickets of many orders. */
export const batchPrintEffects = effectTable<FulfillOrderHomeState>()
  .on(FulfillHomeAction.onBatchPrintPickTicketClicked, ({ dispatch, state }, isOn) => {
    dispatch(FulfillHomeAction.setTicking(isOn));
    dispatch(orders.tickAll(false));
    if (!isOn && state.isOutdated) return dispatch(FulfillHomeAction.refresh());
  })
  .on(FulfillHomeAction.onCheckItemSelectCount, ({ anchor, dispatch, state }, row) => {
    if (!state.isTicking) return;
    // Several may lack it, and the host could print none of them.
    if (!fulfillNoOf(row)) return KQToast.showError(anchor, '未获取到发货单号，请刷新页面重试！');
    if (!state.orders.isTicked(row) && state.orders.tickedItems.length >= AT_ONCE)
      return KQToast.show(anchor, '最多批量打印20个订单');
    dispatch(orders.tick(row));
  })
  .on(FulfillHomeAction.onRequestBatchPrintPickTicket, async ({ anchor, dispatch, state }) => {
    const rows = state.orders.tickedItems;
    if (rows.length === 0) return KQToast.show(anchor, '请选择要打印的订单');
    const printing = rows.map((row) =>
      TradeChannel.handle(PICK_TICKET, { biz: 'FULFILL_ORDER', fulfillNo: fulfillNoOf(row) }),
    );
    dispatch(FulfillHomeAction.setTicking(false));
    dispatch(orders.tickAll(false));
    // A list of what isn't printed yet would offer the same tickets for the next print.
    const showPrinted = () => afterPrinting(printing, () => dispatch(FulfillHomeAction.refresh()));
    await Promise.all([...printing, KQLoading.reading(anchor, showPrinted)]);
  })
  .on(FulfillHomeAction.refresh, ({ dispatch }) =>
    reloadOrders(dispatch, { reloadInPlace: FulfillHomeAction.reloadUnlessTicking }),
  )
  // Asked when its turn comes: a reload that has waited for another would take away what was ticked meanwhile.
  .on(FulfillHomeAction.reloadUnlessTicking, ({ dispatch, state }) => {
    state.isOutdated = state.isTicking;
    if (!state.isOutdated) return dispatch(orders.reloadInPlace('news'));
  });
