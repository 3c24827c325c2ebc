/*
 * Holds what is chosen on the combo SKU page, and the reducers that change it. The constructor
 * reads the host's arguments and derives the first choice from them; later actions replace the map
 * or the set with a new one instead of changing it in place. Attribute values are kept as objects,
 * so an action has to carry those of this state's own `subItem`.
 */
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import {
  type ComboChoices,
  type ComboSelection,
  defaultChoices,
  getPropItemKey,
  propertyList,
} from './combo_sku_select_convert';
import {
  type ComboGoodsPropertyModel,
  type ComboGoodsPropertyValueModel,
  ComboSubItem,
  type ComboSubPropertiesItem,
} from './combo_sub_item';

export class ComboSkuSelectState implements ComboSelection {
  readonly subItem: ComboSubItem;
  selectedPropItemMap: ComboChoices;
  selectedValues: ReadonlySet<ComboGoodsPropertyValueModel>;
  /** Null as long as nobody has chosen a quantity. */
  stepperValue: number | null;
  isPageModalHalfMode: boolean;
  /** How the host's industry looks. */
  themeColor = '#1989fa';
  industryType = 0;

  constructor(args: object) {
    const subItem = ComboSubItem.fromJson(args);
    this.subItem = subItem;
    // Only a null map falls back to the default kind; an empty one from the host stays empty.
    this.selectedPropItemMap = subItem.selectedPropItemMap ?? defaultChoices(subItem);
    const ids = new Set(subItem.selectedPropertyValueIds);
    // Needs `subItem` and `selectedPropItemMap` to be set already, since `propertyList` finds the
    // chosen kind through them. Ids that aren't in its list are ignored.
    const values = propertyList(this).flatMap(({ propertyValues }) => propertyValues);
    this.selectedValues = new Set(values.filter(({ valueId }) => ids.has(valueId)));
    this.stepperValue = subItem.stepperValue;
    this.isPageModalHalfMode = subItem.isPageModalHalfMode ?? false;
  }
}

interface ChosenValue {
  index: number;
  item: ComboSubPropertiesItem;
}

interface ChosenAttribute {
  property: ComboGoodsPropertyModel;
  value: ComboGoodsPropertyValueModel;
}

export const ComboSkuSelectAction = actionTypes('ComboSkuSelectAction', {
  update: payload<Partial<ComboSkuSelectState>>(),
  /** A second tap takes the choice back. */
  selectedPropItem: payload<ChosenValue>(),
  selectedPropertyItem: payload<ChosenAttribute>(),
  confirmSelectedSkuItem: payload(),
});

function choose(now: ComboChoices, { index, item }: ChosenValue): ComboChoices {
  const key = getPropItemKey(index);
  // With `dictId` 5 under `s1`, choosing 7 replaces it, and choosing 5 again removes the key
  // itself, so `selectedPropNames` gets no blank name from it.
  if (now[key]?.dictId !== item.dictId) return { ...now, [key]: item };
  const { [key]: _, ...others } = now;
  return others;
}

function chooseAttribute(
  now: ReadonlySet<ComboGoodsPropertyValueModel>,
  { property: { multiSelect, propertyValues }, value }: ChosenAttribute,
) {
  const next = new Set(now);
  if (!multiSelect) for (const other of propertyValues) next.delete(other);
  // Asks `now`, not `next`: for a single choice the tapped value is already gone from `next`, and
  // a second tap would add it again.
  if (now.has(value)) next.delete(value);
  else next.add(value);
  return next;
}

export const comboSkuSelectReducers = reducerTable<ComboSkuSelectState>()
  .on(ComboSkuSelectAction.update, copyWith)
  .on(ComboSkuSelectAction.selectedPropItem, (state, chosen) =>
    copyWith(state, { selectedPropItemMap: choose(state.selectedPropItemMap, chosen) }),
  )
  .on(ComboSkuSelectAction.selectedPropertyItem, (state, chosen) =>
    copyWith(state, { selectedValues: chooseAttribute(state.selectedValues, chosen) }),
  );
