/*
 * Turns what happens on the page into requests for the list. Once the shop has loaded, the first
 * tab is opened; tabs, filters, sorts and scans then all end in `orders.load`, a scan by way of
 * `choose`. The choices last asked for, `state.orders.asked`, are the shared base: `openTab`
 * starts them anew and `choose` changes some of them, so `choose` does nothing until a tab has
 * been opened.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { KQToast } from '@/qelkitplugins_ui';
import { lastFour } from '@/toolkit/host_link';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { TradeEventTracker } from '@/trade_common_plugin/common/utils/trade_event_tracker';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import { KQTradeListOrderListAction } from '@/trade_common_plugin/feature/order/widget/list/order_list_action';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import { firstTab } from '../filter/fulfill_order_list_main_filter';
import { rememberedSort, rememberSort } from '../filter/fulfill_order_list_sort_filter';
import { batchPrintEffects } from './batch_print_effect';
import {
  FulfillHomeAction,
  type FulfillOrderHomeState,
  logWithOpen,
  orders,
} from './fulfill_order_home_state';
import { shop } from './fulfill_shop';
import { rowOperationEffects } from './row_operation_effect';

type Context = EffectContext<FulfillOrderHomeState>;

const { eventBus } = QelEventBus;

/**
 * Subscribes with the page's context, as the dispose effect takes nothing off itself.
 */
function listen(context: Context) {
  const refresh = () => context.dispatch(FulfillHomeAction.refresh());
  eventBus.on(KQTradeListOrderListAction.onRefresh, refresh, context);
  eventBus.on(OrderDetailAction.refreshPage, refresh, context);
  const gun = RetailVirtualInputChannel.register(context, (code) =>
    context.dispatch(FulfillHomeAction.onSearch(code)),
  );
  // The host opens one dialog above another, and a second `deactivateListen` would turn the gun on again.
  let dialogs = 0;
  // Only the step from 0 to 1 turns the gun off. Two dialogs count 0, 1, 2 and, closing, 1, 0; the
  // gun comes back at the last 0.
  const opened = () => dialogs++ === 0 && gun.deactivateListen();
  const closed = () => {
    // A close without an open must leave 0: at -1 the next open would miss the test for 0 and
    // leave the gun on.
    dialogs = Math.max(0, dialogs - 1);
    if (dialogs === 0) gun.activateListen();
  };
  eventBus.on(KQTradeListOrderListAction.deactivateListen, opened, context);
  eventBus.on(KQTradeListOrderListAction.activateListen, closed, context);
}

export const fulfillHomeEffects = effectTable<FulfillOrderHomeState>(batchPrintEffects, rowOperationEffects)
  .on(Lifecycle.initState, (context) => {
    void TradeEventTracker.enterFulfillPage();
    listen(context);
  })
  .on(Lifecycle.dispose, ({ state }) => logWithOpen('_dispose, fulfillNo : ', state))
  .on(shop.loaded, ({ dispatch, state }, { expressType }) =>
    dispatch(FulfillHomeAction.openTab(firstTab(state.expressType ?? expressType))),
  )
  .on(FulfillHomeAction.openTab, async (context, tab, isLatest) => {
    void TradeEventTracker.tabSwitchClick(tab.title);
    const sort = await rememberedSort(tab.identifier);
    // Another tab may have been chosen while the sort was read; its list must not be replaced by
    // this one.
    if (!isLatest()) return;
    const { dispatch, state } = context;
    const { asked } = state.orders;
    // The chip from the page's arguments counts for the first list only. With `expressTab` 3 the
    // first tab opens on 3, later ones on their own `quickSearch`.
    const quickSearch = (asked ? null : state.expressTab) ?? tab.quickSearch;
    // What was scanned before there was a list stands in the search field.
    const searchField = asked ? asked.searchField : state.search.text || null;
    await dispatch(orders.load({ tab, sort, quickSearch, filters: {}, searchField }));
  })
  .on(FulfillHomeAction.choose, async ({ dispatch, state }, changes) => {
    const { asked } = state.orders;
    if (!asked) return;
    if (changes.searchField) logWithOpen('_onNavBarFilterSearchSubmitted,fulfillNo : ', state);
    if (changes.sort) void rememberSort(asked.tab.identifier, changes.sort);
    // Whoever asks for a state wants it from all orders, not only from those of the chip.
    const chip = changes.filters?.deliveryStatus ? { quickSearch: 0 } : {};
    // Later spreads win: a change of `sort` alone keeps tab, filters and search, while a
    // `deliveryStatus` sets the chip to 0 even if `changes` names another.
    await dispatch(orders.load({ ...asked, ...changes, ...chip }));
  })
  .on(FulfillHomeAction.onSearch, async ({ anchor, dispatch, state }, code, isLatest) => {
    void RetailLogChannel.info('FulfillHomeWidgetState', `onScanResult: code = ${code && lastFour(code)}`);
    if (!code) return KQToast.show(anchor, '扫码内容为空，请重扫！');
    const searchField = await TradeChannel.getBarcode2BillNo(code);
    if (!isLatest()) return;
    if (!searchField) return KQToast.show(anchor, '订单号为空!');
    // Filled in before `choose`, which drops the search while there is no list; `openTab` then
    // takes it from this field.
    state.search.text = searchField;
    state.searchFocus.unfocus();
    await dispatch(FulfillHomeAction.choose({ searchField }));
  });
