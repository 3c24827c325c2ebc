import { page } from '@/toolkit/page_store';
import { miniHomeEffects } from './mini_home_effect';
import { KQTradeMiniPosOrderState, miniHomeReducers, order, orders } from './mini_home_state';
import { MiniHomeView } from './mini_home_view';

/** The orders of the shop on a small device, and the open one beside them. */
export const KQTradeMiniPosOrderPage = page({
  initState: ({ args }) => new KQTradeMiniPosOrderState(args),
  view: MiniHomeView,
  loads: [orders, order],
  reducers: miniHomeReducers,
  effects: miniHomeEffects,
});
