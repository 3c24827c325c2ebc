import { effectTable, Lifecycle, page } from '@/toolkit/page_store';
import { reloadWithHost } from '@/trade_common_plugin/feature/order/widget/list/open_order';
import { KQTradeMiniPosOrderState, miniHomeReducers, order, orders } from './mini_home_state';
import { MiniHomeView } from './mini_home_view';

/** The orders of the shop on a small device, and the open one beside them. */
export const KQTradeMiniPosOrderPage = page({
  initState: ({ args }) => new KQTradeMiniPosOrderState(args),
  view: MiniHomeView,
  reducers: miniHomeReducers,
  effects: effectTable<KQTradeMiniPosOrderState>(orders.effects, order.effects).on(
    Lifecycle.initState,
    (context) => void reloadWithHost(context, orders),
  ),
});
