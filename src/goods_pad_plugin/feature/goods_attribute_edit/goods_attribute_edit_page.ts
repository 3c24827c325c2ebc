import { page } from '@/toolkit/page_store';
import { attributeEffects } from './goods_attribute_edit_effect';
import { attributeReducers, GoodsAttributeEditState, properties } from './goods_attribute_edit_state';
import { ExpansionTileListView } from './goods_attribute_edit_view';

/** Turns the values of attributes that goods are ordered with on and off, such as "少冰". */
export const GoodsAttributeEditPage = page({
  initState: () => new GoodsAttributeEditState(),
  view: ExpansionTileListView,
  loads: [properties],
  reducers: attributeReducers,
  effects: attributeEffects,
});
