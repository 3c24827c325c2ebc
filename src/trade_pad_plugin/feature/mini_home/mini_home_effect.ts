import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { OfflineStatus } from '@/common_plugin/service/channel/retail_account';
import { KQToast } from '@/qelkitplugins_ui';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { reloadWithHost } from '@/trade_common_plugin/feature/order/widget/list/open_order';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import { KQTradeMiniPosOrderAction, type KQTradeMiniPosOrderState, orders } from './mini_home_state';
import { MiniPosOrderPresenter } from './mini_pos_order_presenter';

type Context = EffectContext<KQTradeMiniPosOrderState>;

/** Has the till upload what it keeps. Nobody has asked for that: a failure is silent, and the next time comes soon. */
async function syncOfflineOrder(context: Context) {
  const { dispatch } = context;
  await TradeChannel.syncOfflineOrderInfo().catch(() => null);
  const isLeft = await MiniPosOrderPresenter.hasOfflineOrder().catch(() => null);
  if (isLeft === null) return;
  dispatch(KQTradeMiniPosOrderAction.toggleOrderDataTypeSwitchEntry(isLeft));
  const { asked } = context.state.orders;
  // Those that were shown are the server's now.
  if (!isLeft && asked.isOfflineData) await dispatch(orders.load({ ...asked, isOfflineData: false }));
}

async function backOnline(context: Context) {
  await syncOfflineOrder(context);
  if (context.state.orders.error) await context.dispatch(orders.reload());
}

export const miniHomeEffects = effectTable<KQTradeMiniPosOrderState>()
  .on(Lifecycle.initState, (context) => {
    reloadWithHost(context, orders);
    QelEventBus.eventBus.on(OfflineStatus, ({ isOffline }) => !isOffline && backOnline(context), context);
    return syncOfflineOrder(context);
  })
  .on(KQTradeMiniPosOrderAction.changeDataSource, async (context, { isOffline }) => {
    const { dispatch, state } = context;
    await dispatch(orders.load({ ...state.orders.asked, isOfflineData: isOffline }));
    if (!isOffline) await syncOfflineOrder(context);
  })
  .on(KQTradeMiniPosOrderAction.search, ({ anchor, dispatch, state }, search) => {
    const { asked } = state.orders;
    if (asked.isOfflineData) return KQToast.showError(anchor, '离线订单暂不支持搜索');
    return dispatch(orders.load({ ...asked, ...search }));
  })
  .on(KQTradeMiniPosOrderAction.filter, ({ dispatch, state }, filters) =>
    dispatch(orders.load({ ...state.orders.asked, filters, isScanned: false })),
  );
