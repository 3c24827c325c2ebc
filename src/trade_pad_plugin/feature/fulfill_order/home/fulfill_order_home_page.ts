import { page } from '@/toolkit/page_store';
import { fulfillHomeEffects } from './fulfill_order_home_effect';
import { FulfillOrderHomeState, fulfillHomeReducers, order, orders } from './fulfill_order_home_state';
import { FulfillHomeView } from './fulfill_order_home_view';
import { shop } from './fulfill_shop';

/** Stands open all day: what is to be sent, fetched or made, and the open order beside it. */
export const FulfillOrderHomePage = page({
  initState: ({ args }) => new FulfillOrderHomeState(args ?? {}),
  view: FulfillHomeView,
  loads: [shop, orders, order],
  reducers: fulfillHomeReducers,
  effects: fulfillHomeEffects,
});
