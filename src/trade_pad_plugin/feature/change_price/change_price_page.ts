import { page } from '@/toolkit/page_store';
import { changePriceEffects } from './change_price_effect';
import { ChangePriceState, changePriceReducers, priceWindow } from './change_price_state';
import { ChangePriceView } from './change_price_view';

/** Changes what the buyer of an order still has to pay. */
export const ChangePricePage = page({
  initState: ({ args }) => new ChangePriceState(args),
  view: ChangePriceView,
  loads: [priceWindow],
  reducers: changePriceReducers,
  effects: changePriceEffects,
});
