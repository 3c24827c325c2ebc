import { page } from '@/toolkit/page_store';
import { printSubOrderEffects } from './print_sub_order_effect';
import { PrintSubOrderState, printSubOrderReducers } from './print_sub_order_state';
import { PrintSubOrderView } from './print_sub_order_view';

/** Prints the tickets of some of an order's goods again. */
export const PrintSubOrderPage = page({
  initState: ({ args }) => new PrintSubOrderState(args),
  view: PrintSubOrderView,
  reducers: printSubOrderReducers,
  effects: printSubOrderEffects,
});
