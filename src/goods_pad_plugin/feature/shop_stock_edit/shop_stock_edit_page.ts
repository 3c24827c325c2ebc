import { page } from '@/toolkit/page_store';
import { shopStockEditEffects } from './shop_stock_edit_effect';
import { ShopStockEditState, shopGoods, shopStockEditReducers } from './shop_stock_edit_state';
import { ShopStockEditView } from './shop_stock_edit_view';

/** New stock for one goods, or the report of a loss, as the till opens them for a clerk. */
export const ShopStockEditPage = page({
  initState: ({ args }) => new ShopStockEditState(args),
  view: ShopStockEditView,
  loads: [shopGoods],
  reducers: shopStockEditReducers,
  effects: shopStockEditEffects,
});
