import { KQToast } from '@/qelkitplugins_ui';
import { effectTable } from '@/toolkit/page_store';
import { reloadOrders } from '@/trade_common_plugin/feature/order/widget/list/open_order';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import {
  FulfillHomeAction,
  type FulfillOrderHomeState,
  fulfillNoOf,
  orders,
  tickedRows,
} from './fulfill_order_home_state';

const AT_ONCE = 20;
const PRINT = 'operation?code=print_picking_ticket';

/** Prints the pick tickets of many orders. */
export const batchPrintEffects = effectTable<FulfillOrderHomeState>()
  .on(FulfillHomeAction.onBatchPrintPickTicketClicked, ({ dispatch, state }, isOn) => {
    dispatch(FulfillHomeAction.tick(isOn ? [] : null));
    if (!isOn && state.isOutdated) return dispatch(FulfillHomeAction.refresh());
  })
  .on(FulfillHomeAction.onCheckItemSelectCount, ({ anchor, dispatch, state }, row) => {
    const { ticked } = state;
    if (!ticked) return;
    const fulfillNo = fulfillNoOf(row);
    // Several may lack it, and the host could print none of them.
    if (!fulfillNo) return KQToast.showError(anchor, '未获取到发货单号，请刷新页面重试！');
    const others = ticked.filter((one) => one !== fulfillNo);
    if (others.length < ticked.length) return dispatch(FulfillHomeAction.tick(others));
    if (tickedRows(state).length >= AT_ONCE) return KQToast.show(anchor, '最多批量打印20个订单');
    dispatch(FulfillHomeAction.tick([...ticked, fulfillNo]));
  })
  .on(FulfillHomeAction.onRequestBatchPrintPickTicket, async ({ anchor, dispatch, state }) => {
    const rows = tickedRows(state);
    if (rows.length === 0) return KQToast.show(anchor, '请选择要打印的订单');
    const printing = rows.map((row) =>
      TradeChannel.handle(PRINT, { biz: 'FULFILL_ORDER', fulfillNo: fulfillNoOf(row) }),
    );
    const ended = dispatch(FulfillHomeAction.onBatchPrintPickTicketClicked(false));
    await Promise.all([...printing, ended]);
  })
  // A list that loads anew begins at its first page: what is ticked further down would be gone.
  .on(FulfillHomeAction.refresh, ({ dispatch, state }) => {
    state.isOutdated = state.ticked !== null;
    if (!state.isOutdated) return reloadOrders(dispatch, orders);
  });
