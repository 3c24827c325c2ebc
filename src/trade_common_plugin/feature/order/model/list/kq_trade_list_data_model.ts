/*
 * Turns the server's answer about orders in a list into typed objects. KQTradeListDataModel is the
 * root and nests the other classes through `modelOf` and `listOf`, which take functions, so that a
 * class is looked up only when it is needed. `snakeKeys` lets the code say `orderNo` where the
 * server says `order_no`. Apart from declared fields there is one computed value, `pointsPrice`,
 * which parses the JSON in `goodsInfo` anew at each access.
 */
import { readJson } from '@/toolkit/host_link';
import {
  any,
  bool,
  codeOf,
  id,
  int,
  isObject,
  listOf,
  model,
  modelOf,
  record,
  snakeKeys,
  text,
} from '@/toolkit/model';
import { BuyerInfoEntity, OrderAddressInfoEntity } from '../buyer_info_entity';
import { ExpressInfoEntity } from './express_info';
import { FullFillOrder } from './full_fill_order';
import { KQTradeOrderSaleWay, KQTradeOrderState, KQTradePricingStrategy } from './order_codes';

/**
 * `state` and `saleWay` come as codes with a text beside them. Where a code reads as `unknown`,
 * `stateDesc` or `saleWayDesc` may still tell what the server meant.
 */
export class KQTradeListMainOrderInfo extends model(
  'KQTradeListMainOrderInfo',
  snakeKeys({
    createTime: int,
    orderNo: text,
    state: codeOf(KQTradeOrderState, KQTradeOrderState.unknown),
    stateDesc: text,
    saleWay: codeOf(KQTradeOrderSaleWay, KQTradeOrderSaleWay.unknown),
    saleWayDesc: text,
    pickUpCode: text,
    orderType: int,
    expressType: int,
    isModifyLogistics: bool,
    newStateDesc: text,
    supplyMode: int,
    expressTypeDesc: text,
    orderGoodsType: int,
    activityType: int,
    headOrder: bool,
  }),
) {}

/** One line of goods; prices in fen, `num` in thousandths of the unit. */
export class KQTradeListItemInfo extends model(
  'KQTradeListItemInfo',
  snakeKeys({
    itemId: id,
    goodsNo: text,
    imgUrl: text,
    title: text,
    skuDesc: text,
    /** A JSON object as a text. */
    goodsInfo: text,
    unitPrice: int.or(0),
    collectPointsPrice: int.or(0),
    num: int.or(0),
    unit: text.or('件'),
    pricingStrategy: codeOf(KQTradePricingStrategy, KQTradePricingStrategy.unknown),
    refundStateDesc: text,
    deliveryStatusDesc: text,
    buyerMemoDesc: text,
    skuCode: text,
    isExchangeItem: bool,
    payPrice: int,
    realPay: int,
  }),
) {
  /** What the line costs in points; 0 also where that can't be read. */
  get pointsPrice(): number {
    // Whatever throws while the text is parsed or the number is read ends in the catch, so that
    // one bad line of goods can't break the code that draws or sums the others.
    try {
      // A missing or empty text is not parsed at all, but goes on as null.
      const info = this.goodsInfo ? readJson(this.goodsInfo) : null;
      // JSON may also hold a list, a number or null, hence the check before the property is read.
      // A text of {"points_price": 300} gives 300, one of [300] gives 0.
      return int.or(0).read(isObject(info) ? info.points_price : null, 'points_price');
    } catch {
      return 0;
    }
  }
}

/**
 * Unlike the prices of a line of goods, these have no fallback to 0, so a missing amount can be
 * told from one of zero.
 */
export class KQTradeListPaymentInfo extends model(
  'KQTradeListPaymentInfo',
  snakeKeys({ payment: int, totalPayment: int }),
) {}

/**
 * `operateTime` is a text, while the `createTime` of an order is a number: the two can't be
 * compared or formatted alike.
 */
export class KQTradeListExchangeInfo extends model(
  'KQTradeListExchangeInfo',
  snakeKeys({
    exchangeNo: text,
    reason: text,
    explanation: text,
    refundId: text,
    operatorName: text,
    operateTime: text,
    offlineExchangeBackFee: int,
  }),
) {}

export class RemarkInfo extends model(
  'RemarkInfo',
  snakeKeys({ sellerMemoDesc: text, buyerMemoDesc: text }),
) {}

/**
 * No `snakeKeys` here, as each name is a single word. The bare `text` is both the name of a field
 * and the imported reader for it.
 */
export class OperationEntity extends model('OperationEntity', {
  code: text,
  disabled: bool,
  priority: int,
  text,
  type: text,
  attributes: record(any),
}) {}

/** An order in a list, of whatever kind. */
export class KQTradeListDataModel extends model(
  'KQTradeListDataModel',
  snakeKeys({
    mainOrderInfo: modelOf(() => KQTradeListMainOrderInfo),
    itemInfo: listOf(() => KQTradeListItemInfo),
    paymentInfo: modelOf(() => KQTradeListPaymentInfo),
    orderAddressInfo: modelOf(() => OrderAddressInfoEntity),
    orderExpressInfo: modelOf(() => ExpressInfoEntity),
    remarkInfo: modelOf(() => RemarkInfo),
    operations: listOf(() => OperationEntity),
    fulfillOrder: modelOf(() => FullFillOrder),
    buyerInfo: modelOf(() => BuyerInfoEntity),
    /** Opens the buyer's data. */
    encryptStr: text,
    exchangeInfo: modelOf(() => KQTradeListExchangeInfo),
  }),
) {}
