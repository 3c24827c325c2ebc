import { page } from '@/toolkit/page_store';
import { goodsManagerHomeEffects } from './goods_manager_home_effect';
import { GoodsManagerHomeState, goodsManagerHomeReducers } from './goods_manager_home_state';
import { GoodsManagerHomeView } from './goods_manager_home_view';

/** The shop's goods: found, changed in their rows, or many at once. */
export const GoodsManagerHomePage = page({
  initState: () => new GoodsManagerHomeState(),
  view: GoodsManagerHomeView,
  reducers: goodsManagerHomeReducers,
  effects: goodsManagerHomeEffects,
});
