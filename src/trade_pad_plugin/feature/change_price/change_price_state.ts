/*
 * Defines the state of the price page, its actions and how they change it. The load of the price
 * window takes the order number from the state, and the entered prices are kept beside it, so that
 * a reload of the window leaves the input alone.
 */
import { loads } from '@/common_plugin/load';
import { text } from '@/toolkit/model';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  pageState,
  payload,
  reducerTable,
} from '@/toolkit/page_store';
import { ChangePriceService } from '@/trade_common_plugin/feature/change_price/change_price_service';
import type { EnteredPrices, LineChanges } from '@/trade_common_plugin/feature/change_price/price_change';

export const priceWindow = loads('priceWindow', ({ state }: EffectContext<ChangePriceState>) =>
  ChangePriceService.queryChangePriceWindow(state.orderNo),
);

export class ChangePriceState extends pageState('ChangePricePage', { orderNo: text.or('') }) {
  /**
   * The base class has set `orderNo` by the time this runs. An empty one leaves the load idle, so
   * no request goes out for an order without a number.
   */
  priceWindow = this.orderNo ? priceWindow.initial() : priceWindow.idle();
  entered: EnteredPrices<LineChanges> = { change: {}, postage: null };
}

export const GoodsPriceChangeAction = actionTypes('GoodsPriceChangeAction', {
  update: payload<EnteredPrices<LineChanges>>(),
  submitChange: payload(),
});

/**
 * `submitChange` has no reducer, as it leaves the state to the effects.
 */
export const changePriceReducers = reducerTable<ChangePriceState>().on(
  GoodsPriceChangeAction.update,
  (state, entered) => copyWith(state, { entered }),
);
