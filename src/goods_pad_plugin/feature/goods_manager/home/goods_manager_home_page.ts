import { page } from '@/toolkit/page_store';
import { goodsManagerHomeEffects } from './goods_manager_home_effect';
import {
  categories,
  GoodsManagerHomeState,
  goods,
  goodsManagerHomeReducers,
} from './goods_manager_home_state';
import { GoodsManagerHomeView } from './goods_manager_home_view';

/** The shop's goods: found, changed in their rows, or many at once. */
export const GoodsManagerHomePage = page({
  initState: () => new GoodsManagerHomeState(),
  view: GoodsManagerHomeView,
  loads: [categories, goods],
  reducers: goodsManagerHomeReducers,
  effects: goodsManagerHomeEffects,
});
