/*
 * Joins state, view, load, reducers and effects into one page, whose state is made from the
 * arguments it is opened with.
 */
import { page } from '@/toolkit/page_store';
import { skuCreatEffects } from './sku_creat_effect';
import { form, SkuCreatState, skuCreatReducers } from './sku_creat_state';
import { SkuCreatOrEditPage } from './sku_creat_view';

export const SkuCreatPage = page({
  initState: ({ args }) => new SkuCreatState(args),
  view: SkuCreatOrEditPage,
  loads: [form],
  reducers: skuCreatReducers,
  effects: skuCreatEffects,
});
