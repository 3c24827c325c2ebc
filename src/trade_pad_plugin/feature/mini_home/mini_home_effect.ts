import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { OfflineStatus } from '@/common_plugin/service/channel/retail_account';
import { KQToast } from '@/qelkitplugins_ui';
import { oneMoreRun } from '@/toolkit/join_runs';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { reloadOrders, reloadWithHost } from '@/trade_common_plugin/feature/order/widget/list/open_order';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import {
  KQTradeMiniPosOrderAction,
  type KQTradeMiniPosOrderState,
  lookForOfflineOrders,
  order,
  orders,
} from './mini_home_state';

type Context = EffectContext<KQTradeMiniPosOrderState>;

/** The network may come, go and come again before the till is done. */
const upload = oneMoreRun(() => TradeChannel.syncOfflineOrderInfo());

/** Has the till upload what it keeps. Nobody has asked for that: a failure is silent, and the next time comes soon. */
async function syncOfflineOrder(context: Context) {
  const { dispatch } = context;
  const wereThere = await lookForOfflineOrders(context);
  await upload().catch(() => null);
  const isLeft = await lookForOfflineOrders(context);
  const { asked } = context.state.orders;
  const { asked: open } = context.state.order;
  if (isLeft === false && asked.isOfflineData) {
    // Those that were shown are the server's now, the open one, too. In its place the next tap would cancel another.
    const loading = dispatch(orders.load({ ...asked, isOfflineData: false }));
    if (open) void dispatch(order.load(open));
    await loading;
  } else if (wereThere) await dispatch(orders.reloadInPlace('news'));
}

async function backOnline(context: Context) {
  try {
    // What was done to an order as the network went is seen in the list, but not yet in the order beside it.
    await reloadOrders(context.dispatch, orders);
  } finally {
    await syncOfflineOrder(context);
  }
}

export const miniHomeEffects = effectTable<KQTradeMiniPosOrderState>()
  .on(Lifecycle.initState, (context) => {
    reloadWithHost(context, orders);
    const changed = ({ isOffline }: OfflineStatus) =>
      isOffline ? lookForOfflineOrders(context) : backOnline(context);
    QelEventBus.eventBus.on(OfflineStatus, changed, context);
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
    state.search.text = search.searchField ?? '';
    return dispatch(orders.load({ ...asked, ...search }));
  })
  .on(KQTradeMiniPosOrderAction.filter, ({ dispatch, state }, filters) =>
    dispatch(orders.load({ ...state.orders.asked, filters, isScanned: false })),
  );
