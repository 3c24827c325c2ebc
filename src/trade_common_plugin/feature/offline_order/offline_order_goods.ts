import { bool, codeOf, id, int, list, listOf, model, modelOf, text } from '@/toolkit/model';
import { KQTradePricingStrategy } from '../order/model/list/order_codes';
import { OfflineOrderProductType, PromotionType } from './offline_codes';

export const promotionType = codeOf(PromotionType, PromotionType.unknown);

export class GoodsPropertyVo extends model('GoodsPropertyVo', {
  id,
  name: text,
  valId: id,
  valName: text,
  price: int,
}) {}

const JoinProductInfo = model('JoinProductInfo', { goodsId: id, skuId: id, num: int, indexNo: text });

const ExtendMap = model('ExtendMap', {
  isCircle: bool,
  circleNum: int,
  costPoint: int,
  POINT_RULE_VALUE_KEY: int,
  activityId: text,
  activityType: int,
});

/** What an order, or a line of it, was reduced by; in fen. */
export class PromotionVO extends model('PromotionVO', {
  type: promotionType,
  promotionPrice: int,
  title: text,
  promotionId: id,
  joinProductList: listOf(() => JoinProductInfo),
  extendMap: modelOf(() => ExtendMap),
}) {}

/** A line of goods; prices in fen. */
export class OrderItemVO extends model('OrderItemVO', {
  productSkuId: id,
  goodsId: id,
  productName: text,
  skuNo: text,
  picUrl: text,
  specifications: text,
  originPrice: int,
  /** For one piece, or for one unit of weight. */
  salePrice: int.or(0),
  productType: codeOf(OfflineOrderProductType, OfflineOrderProductType.unknown),
  pricingStrategy: codeOf(KQTradePricingStrategy, KQTradePricingStrategy.unknown),
  unit: text,
  /** Pieces. */
  amount: int.or(0),
  /** In thousandths of the unit, of what is weighed. */
  weight: int.or(0),
  manual: bool.or(false),
  promotionType,
  promotionInfos: listOf(() => PromotionVO),
  originAmount: int,
  promotionAmount: int,
  indexNo: text,
  /** 1 when the clerk has changed the price. */
  isReduce: int,
  reduceAmount: int,
  properties: listOf(() => GoodsPropertyVo),
  serialNos: list(text.required),
  isSerialItem: int,
  comboDetailStr: text,
}) {}
