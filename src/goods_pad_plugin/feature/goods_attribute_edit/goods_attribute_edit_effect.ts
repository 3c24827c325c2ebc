/*
 * Handles the search and the switches of the attribute page. A switch is saved on the server
 * first, and the loaded list is changed only after that.
 */
import { mayBeSaved, orShowAnew } from '@/common_plugin/service/unanswered';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { effectTable } from '@/toolkit/page_store';
import {
  GoodsAttributeEditAction,
  type GoodsAttributeEditState,
  properties,
  searchProperty,
  withStatus,
} from './goods_attribute_edit_state';

export const attributeEffects = effectTable<GoodsAttributeEditState>()
  .on(GoodsAttributeEditAction.searchProperty, ({ anchor, state, dispatch }, text) => {
    // A list that isn't loaded yet counts as empty, so it gives the same toast.
    if (searchProperty(text, state.properties.value ?? []).length === 0) KQToast.show(anchor, '暂无搜索结果');
    dispatch(GoodsAttributeEditAction.onSearchProperty(text));
  })
  .on(GoodsAttributeEditAction.updatePropertySwitch, async ({ anchor, dispatch, state }, group) => {
    // The list may show only some of them.
    const property = state.properties.value?.find(({ id }) => id === group.property.id);
    // Takes the ids of all values with this name and drops missing ones; without a name there are
    // none, and nothing is sent.
    const ids =
      (group.textName && property?.filterTextName(group.textName)?.flatMap(({ id }) => id ?? [])) || [];
    if (!property || ids.length === 0) return;
    const status = group.isOn ? 0 : 1;
    const save = () =>
      mayBeSaved(GoodsManageService.setPropertyEanbled(property.id, ids, status, property.targetLpnId));
    const isChanged = await orShowAnew(KQLoading.during(anchor, save), () => dispatch(properties.reload()));
    // Writes the same status into the list, which saves loading it again.
    if (isChanged) dispatch(properties.update(withStatus(group, status)));
  });
