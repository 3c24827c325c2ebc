/*
 * Models the deliveries of an order, from the order down to its packs and their couriers. A pack
 * has separate slots for parcel and city courier details, and nothing here makes one exclude the
 * other. The same operation model serves the automatic call of the whole order and the single
 * pack. Unlisted send types and courier statuses read as `unknown`.
 */
import { bool, codeOf, id, int, listOf, model, modelOf, snakeKeys, text } from '@/toolkit/model';
import { SendType, TakeoutStatusCode } from './order_codes';

/** Something to do about a delivery, such as "delivery_recall". */
export class AutoCallOp extends model(
  'AutoCallOp',
  snakeKeys({ displayAtOtherLpn: bool, code: text, disabled: bool, text }),
) {}

/** The courier that the shop's system calls by itself. */
export class AutoCallInfo extends model(
  'AutoCallInfo',
  snakeKeys({
    isShow: bool,
    autoDeliveryTime: int,
    autoDeliveryDesc: text,
    operations: listOf(() => AutoCallOp),
  }),
) {}

export class TansitInfo extends model(
  'TansitInfo',
  snakeKeys({ abnormalLogisticsInfo: text, stateDesc: text }),
) {}

/**
 * The key of `tansitInfo` derives from this very spelling, so respelling the property would change
 * which key is read.
 */
export class ExpressDetailEntity extends model(
  'ExpressDetailEntity',
  snakeKeys({ expressId: id, expressName: text, expressNo: text, tansitInfo: modelOf(() => TansitInfo) }),
) {}

/** The courier who brings a pack within the city. */
export class TakeoutExpressDetailEntity extends model(
  'TakeoutExpressDetailEntity',
  snakeKeys({
    deliveryNo: text,
    deliveryFee: int,
    deliveryFeeDesc: text,
    tipFee: int,
    insuranceProductDesc: text,
    deliveryChannel: int,
    companyName: text,
    companyTel: text,
    appId: text,
    statusCode: codeOf(TakeoutStatusCode, TakeoutStatusCode.unknown),
    statusDesc: text,
    statusInfo: text,
    /** As "2024-05-06 14:30:00". */
    createTime: text,
    transporterName: text,
    transporterPhone: text,
    outDeliveryNo: text,
    callTypeDesc: text,
  }),
) {}

/**
 * `packId` is a text and separate from `id`; calling another courier takes a pack's number as
 * text, together with the order's.
 */
export class PacksEntity extends model(
  'PacksEntity',
  snakeKeys({
    expressType: int,
    expressTypeDesc: text,
    sendType: codeOf(SendType, SendType.unknown),
    sendTypeDesc: text,
    expressTime: int,
    expressDetail: modelOf(() => ExpressDetailEntity),
    takeoutExpressDetail: modelOf(() => TakeoutExpressDetailEntity),
    packId: text,
    id,
    warehouseId: id,
    deliveryRemark: text,
    operations: listOf(() => AutoCallOp),
  }),
) {}

/**
 * The automatic call belongs to the order, while each pack carries its own courier and operations.
 */
export class ExpressInfoEntity extends model(
  'ExpressInfoEntity',
  snakeKeys({
    orderNo: text,
    orderSuccessTime: int,
    autoCallInfo: modelOf(() => AutoCallInfo),
    packs: listOf(() => PacksEntity),
  }),
) {}
