import { page } from '@/toolkit/page_store';
import { sellableStockEffects } from './sellable_stock_effect';
import { goods, SellableStockState, settings } from './sellable_stock_state';
import { SellableStockView } from './sellable_stock_view';

/** What the shop can sell of its goods: found, changed in the list, and printed. */
export const SellableStockPage = page({
  initState: () => new SellableStockState(),
  view: SellableStockView,
  loads: [goods, settings],
  effects: sellableStockEffects,
});
