import {
  any,
  bool,
  eitherKeys,
  idOrText,
  int,
  intOrText,
  list,
  listOf,
  model,
  number,
  text,
  toBool,
} from '@/toolkit/model';
import { GoodsUnit } from '../../multi_unit/model/goods_unit';

/** One value of a specification, such as 颜色: 白色. */
export class Specs extends model('Specs', eitherKeys({ vId: idOrText, v: text, k: text, kId: idOrText })) {}

export class SellChannelSettingVOS extends model(
  'SellChannelSettingVOS',
  eitherKeys({ channelIds: list(any), isPartial: int, sellChannel: int }),
) {}

/** One kind of a goods. Quantities are thousandths, prices fen. */
export class Skus extends model(
  'Skus',
  eitherKeys({
    photoUrl: text,
    lastCostPriceStr: text,
    lastWithTaxCostStr: text,
    withTaxVendorPriceStr: text,
    createdAt: int,
    skuId: idOrText.required,
    retailPriceStr: text,
    retailPrice: intOrText,
    specs: listOf(() => Specs),
    lpnId: idOrText,
    barCodes: list(any),
    skuNo: text,
    updatedAt: int,
    initialized: int,
    lastCostPrice: number,
    spuId: idOrText,
    skuCode: text,
    deliveryPrice: int,
    stockNum: number,
  }),
) {}

/** A goods as it is picked, with all its kinds. Quantities are thousandths, prices fen. */
export class GoodsSpuModel extends model(
  'GoodsSpuModel',
  eitherKeys({
    skus: listOf(() => Skus),
    categoryName: text,
    relateCode: text,
    sellChannelSettingVOS: listOf(() => SellChannelSettingVOS),
    offlineSellTypes: list(any),
    differencePriceSwitch: int,
    stockNum: number,
    createdAt: int,
    /** It has no specifications, and only one SKU. */
    isNonSpec: bool,
    lifeCycleName: text,
    specifications: text,
    unitSettings: listOf(() => GoodsUnit),
    retailPrice: intOrText,
    lpnId: idOrText,
    updatedAt: int,
    categoryId: idOrText,
    /** Why it cannot be picked, in words for the clerk. */
    unavailableTag: text,
    deliveryType: int,
    isSerialItem: toBool,
    photoUrl: text,
    spuId: idOrText,
    specDefineTuple: text,
    spuCode: text,
    multiUnitsSpu: int,
    sellStockCount: int,
    lifeCycleType: int,
    brandName: text,
    retailPriceStr: text,
    defaultVendorId: idOrText,
    sellChannels: list(any),
    brandId: idOrText,
    unit: text,
    barCodes: list(any),
    businessFields: list(any),
    spuNo: text,
    name: text,
    inventoryType: int,
    isLotCodeItem: toBool,
    isShelfLifeWarning: int,
  }),
) {}
