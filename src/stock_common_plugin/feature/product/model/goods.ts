import {
  bool,
  codeOf,
  eitherKeys,
  idOrText,
  int,
  intOrText,
  listOf,
  model,
  number,
  rule,
  text,
  toBool,
} from '@/toolkit/model';
import { GoodsMeasurementType, GoodsUnit } from '../../multi_unit/model/goods_unit';
import { BusinessEditOrderType } from './business_edit_order_type';
import { GoodsFromOrderType } from './goods_from_order_type';

/** As `toBool`, but the text "1" is a yes, too, and it is written as true or false. */
const lowStock = rule<boolean>((value, where) =>
  typeof value === 'boolean' ? value : idOrText.read(value, where) === 1,
);

const measureType = codeOf(GoodsMeasurementType, GoodsMeasurementType.unknow);

/**
 * One SKU in an order or a list: all order lines extend it. Quantities are thousandths of the stock unit, prices are
 * fen; what ends in `Str` is a text of the server in units or yuan.
 */
export class Goods extends model(
  'Goods',
  eitherKeys({
    /** The shop that the line belongs to. */
    lpnId: idOrText,
    /** The name of the stock unit. */
    unit: text,
    /** A running stock check holds the SKU. */
    skuLock: bool,
    name: text,
    skuNo: text,
    skuCode: text,
    skuId: idOrText.or(0),
    /** Each piece has a serial number. */
    isSerialItem: toBool,
    isMultiUnit: toBool,
    /** Why the line cannot be used, in words for the clerk. */
    unavailableTag: text,
    orderUnitWithTaxCostStr: text,
    withTaxUnitPriceStr: text,
    withTaxVendorPriceStr: text,
    lastWithTaxCostStr: text,
    withTaxCostStr: text,
    orderAmount: number,
    orderAmountStr: text,
    amount: int,
    applyNum: number,
    amountStr: text,
    unitSettings: listOf(() => GoodsUnit),
    /** How many thousandths of the stock unit one order unit holds. */
    unitTransformTimes: number,
    orderingUnitMeasureType: measureType,
    unitMeasureType: measureType,
    /** The name of the order unit. */
    orderUnit: text,
    stockContentType: codeOf(BusinessEditOrderType),
    fromOrderType: codeOf(GoodsFromOrderType),
    specifications: text,
    stockNum: number,
    stockNumStr: text,
    productPicture: text,
    photoUrl: text,
    defaultVendorId: idOrText,
    defaultVendorName: text,
    sellChannel: number,
    lastCostPrice: number,
    overSoldNum: intOrText,
    spuId: idOrText,
    avgCostPrice: intOrText,
    stockLowWarning: lowStock.or(false),
    sellStockCount: intOrText,
    purchaseUnit: text,
    withTaxPriceStr: text,
    minOrderGoodsNum: number.or(0),
    /** The SKU is stocked in lots. */
    isLotCodeItem: toBool,
    pictureUrl: text,
    retailPrice: number,
    retailPriceStr: text,
    categoryId: idOrText,
    roadNum: number,
    avgWithTaxCostStr: text,
    totalWithTaxCostStr: text,
    withTaxDeliveryPriceStr: text,
    withTaxRealDeliveryPriceStr: text,
    withTaxDeliveryPrice: number,
    /** 1 for goods whose shelf life is watched. */
    isShelfLifeWarning: number,
  }),
) {}
