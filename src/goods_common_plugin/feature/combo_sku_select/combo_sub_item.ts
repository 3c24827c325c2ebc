import {
  any,
  bool,
  id,
  int,
  list,
  listOf,
  model,
  modelOf,
  number,
  record,
  text,
  toBool,
} from '@/toolkit/model';

export class ComboSpecPropertyModel extends model('ComboSpecPropertyModel', {
  isDefault: toBool,
  price: number,
}) {}

/** A value of a specification, such as "白色". */
export class ComboSubPropertiesItem extends model('ComboSubPropertiesItem', {
  dictId: id.required,
  text: text.required,
  specPropertyModel: modelOf(() => ComboSpecPropertyModel),
}) {}

/** A specification, such as "颜色". */
export class ComboPropItem extends model('ComboPropItem', {
  text: text.required,
  subProperties: listOf(() => ComboSubPropertiesItem).required,
}) {}

/** A kind of the goods: it has one value of each specification, and 0 where it has none. */
export class ComboSkuItem extends model('ComboSkuItem', {
  skuId: id.required,
  s1: id.required,
  s2: id.required,
  s3: id.required,
  /** What it costs more, in fen. */
  appendPrice: number,
  /** 1 for the one to begin with. */
  defaultChoose: int.or(0),
  /** In thousandths. */
  stockNum: number,
}) {}

/** A value of an attribute, such as "少冰". */
export class ComboGoodsPropertyValueModel extends model('ComboGoodsPropertyValueModel', {
  valueId: any,
  valueName: text.required,
  /** What it costs more, in fen. */
  price: int,
  propStatus: int,
}) {}

export class ComboGoodsPropertyModel extends model('ComboGoodsPropertyModel', {
  propertyName: text.required,
  propertyNameId: any,
  multiSelect: bool,
  /** How many can be chosen at the most; 0 for any number. */
  multipleLimit: int,
  mustSelect: bool,
  propertyValues: listOf(() => ComboGoodsPropertyValueModel).required,
}) {}

export class ComboSkuItemInfo extends model('ComboSkuItemInfo', {
  skuId: id.required,
  propList: listOf(() => ComboGoodsPropertyModel).required,
}) {}

const choices = record(modelOf(() => ComboSubPropertiesItem));

/** One of the goods that a combo is made of, as the host opens the page with it. */
export class ComboSubItem extends model('ComboSubItem', {
  goodsId: id.required,
  goodsName: text.required,
  goodsPicture: text.required,
  propModels: listOf(() => ComboPropItem),
  availableSkus: listOf(() => ComboSkuItem).required,
  selectedPropItemMap: choices,
  properties: listOf(() => ComboGoodsPropertyModel),
  skuProperties: listOf(() => ComboSkuItemInfo),
  showStock: bool,
  showStepper: bool,
  stepperValue: int,
  stepperMax: int,
  disableSKUSelect: bool,
  selectedPropertyValueIds: list(any),
  isPageModal: bool,
  isPageModalHalfMode: bool,
}) {}

/** What the page closes with. */
export class ComboSelectedItemInfo extends model('ComboSelectedItemInfo', {
  selectedPropItemMap: choices,
  selectedSku: modelOf(() => ComboSkuItem),
  selectedPropertyList: listOf(() => ComboGoodsPropertyModel),
  chooseNumber: int,
}) {}
