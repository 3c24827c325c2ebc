import { comboSkuSelectEffects } from '@/goods_common_plugin/feature/combo_sku_select/combo_sku_select_effect';
import {
  ComboSkuSelectState,
  comboSkuSelectReducers,
} from '@/goods_common_plugin/feature/combo_sku_select/combo_sku_select_state';
import { page } from '@/toolkit/page_store';
import { ComboSkuSelectWidget } from './combo_sku_select_widget';

/** The kind, attributes and quantity of a goods that a combo is made of. The host gets the choice. */
export const ComboSkuSelectPage = page({
  initState: ({ args }) => new ComboSkuSelectState(args),
  view: ComboSkuSelectWidget,
  reducers: comboSkuSelectReducers,
  effects: comboSkuSelectEffects,
});
