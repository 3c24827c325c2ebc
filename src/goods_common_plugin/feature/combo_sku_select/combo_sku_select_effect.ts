/*
 * Does the work of the combo SKU page that reaches outside its state: on opening it asks the host
 * for colour and industry, and on confirming it closes the page with the result. Neither effect
 * changes the state directly; new values go through `update`. A confirmation first looks for a
 * missing choice, and only a complete one is turned into the JSON that the page closes with.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import {
  RetailSaleChannel,
  RetailSaleModelPageHalfMode,
} from '@/common_plugin/service/channel/retail_sale_channel';
import { KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { copyWith, effectTable, Lifecycle } from '@/toolkit/page_store';
import { getPropItemKey, propertyList, selectedSku } from './combo_sku_select_convert';
import { ComboSkuSelectAction, type ComboSkuSelectState } from './combo_sku_select_state';
import { ComboSelectedItemInfo } from './combo_sub_item';

const { update } = ComboSkuSelectAction;

/** The first specification or attribute that still needs a choice. */
function missingOf(state: ComboSkuSelectState): string | undefined {
  const { subItem, selectedPropItemMap, selectedValues } = state;
  // A key that is absent and one that holds null both count as open.
  const open = subItem.propModels?.find((_, index) => !selectedPropItemMap[getPropItemKey(index)]);
  const needed = propertyList(state).find(
    ({ mustSelect, propertyValues }) =>
      mustSelect && !propertyValues.some((value) => selectedValues.has(value)),
  );
  // Specifications are asked for before attributes, because the list of attributes can depend on
  // the kind they name.
  return open?.text ?? needed?.propertyName;
}

function resultOf(state: ComboSkuSelectState) {
  const { subItem, selectedPropItemMap, selectedValues, stepperValue } = state;
  return new ComboSelectedItemInfo({
    selectedPropItemMap: { ...selectedPropItemMap },
    selectedSku: selectedSku(state),
    selectedPropertyList: propertyList(state).flatMap((property) => {
      // Compares objects, not ids. Values chosen for another kind can still be in the set, and
      // drop out here.
      const propertyValues = property.propertyValues.filter((value) => selectedValues.has(value));
      return propertyValues.length > 0 ? copyWith(property, { propertyValues }) : [];
    }),
    chooseNumber: subItem.showStepper ? stepperValue : null,
  });
}

export const comboSkuSelectEffects = effectTable<ComboSkuSelectState>()
  .on(Lifecycle.initState, async (context) => {
    QelEventBus.eventBus.on(
      RetailSaleModelPageHalfMode,
      ({ isHalfMode }) => context.dispatch(update({ isPageModalHalfMode: isHalfMode })),
      context,
    );
    const [themeColor, industryType] = await Promise.all([
      RetailSaleChannel.getIndustryThemeColor(),
      RetailSaleChannel.getIndustryType(),
    ]);
    // Without a colour from the host the key is left out, so the state keeps its default.
    context.dispatch(update({ ...(themeColor && { themeColor }), industryType: industryType ?? 0 }));
  })
  .on(ComboSkuSelectAction.confirmSelectedSkuItem, ({ anchor, state }) => {
    const missing = missingOf(state);
    if (missing !== undefined) return KQToast.show(anchor, `请选择「${missing}」`);
    closePage(anchor, resultOf(state).toJson({ nulls: true }));
  });
