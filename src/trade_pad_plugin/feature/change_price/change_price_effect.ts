/*
 * Holds the side effects of the price page: what happens when it opens and when a new price is
 * submitted. Submitting builds the request from the loaded window and the entered prices, sends
 * it, has the other pages refreshed, tells the result and closes the page. If the request throws,
 * the last two steps are skipped and the page stays open.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { mayBeSaved, orShowAnew } from '@/common_plugin/service/unanswered';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { ChangePriceService } from '@/trade_common_plugin/feature/change_price/change_price_service';
import { goodsRequest } from '@/trade_common_plugin/feature/change_price/price_change';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import { KQTradeListOrderListAction } from '@/trade_common_plugin/feature/order/widget/list/order_list_action';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import { type ChangePriceState, GoodsPriceChangeAction, priceWindow } from './change_price_state';

/**
 * Reaches the pages here by the bus and those of the host by the channel. The host's refresh isn't
 * awaited, and its failure is swallowed, because it says nothing about whether the price was
 * saved.
 */
function showNewPrice() {
  QelEventBus.eventBus.fire(OrderDetailAction.reload());
  QelEventBus.eventBus.fire(KQTradeListOrderListAction.onRefresh());
  void TradeChannel.refreshTradeList().catch(() => {});
}

export const changePriceEffects = effectTable<ChangePriceState>()
  .on(Lifecycle.initState, ({ anchor, state }) => {
    void EventTracker.trackEvent('change_price_click', { eventName: '进入改价页面' });
    if (!state.orderNo) KQToast.show(anchor, '订单号不能为空');
  })
  .on(GoodsPriceChangeAction.submitChange, async ({ anchor, dispatch, state }) => {
    const { orderNo, priceWindow: window, entered } = state;
    // Without a loaded window there are no prices to work the request out from.
    if (!window.value) return;
    void EventTracker.trackEvent('change_price_confirm_click', { eventName: '点击确认订单改价' });
    const request = { order_no: orderNo, ...goodsRequest(window.value, entered) };
    // A function, so that the request starts inside `KQLoading.during` and the loading covers it
    // from the beginning.
    const change = () => mayBeSaved(ChangePriceService.queryChangePrice(request));
    // What is due now comes before another try.
    const showDue = () => KQLoading.reading(anchor, async () => dispatch(priceWindow.reload()));
    // Also when only the reply is lost: the buyer has to pay the new price then.
    const isChanged = await orShowAnew(KQLoading.during(anchor, change), showDue).finally(showNewPrice);
    // By the host: the page is about to close.
    if (isChanged) KQToast.showSuccess(null, '改价成功');
    else KQToast.showError(null, '改价失败');
    // Reached with a false answer too, so a refused change also closes the page after its toast.
    closePage(anchor);
  });
