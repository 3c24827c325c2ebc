import { bool, id, int, list, listOf, model, snakeKeys, text } from '@/toolkit/model';

const ids = list(id.required);

export class VerifyCouponTimePeriod extends model(
  'VerifyCouponTimePeriod',
  snakeKeys({ startTime: text, endTime: text }),
) {}

export class VerifyCouponRange extends model('VerifyCouponRange', { id, name: text }) {}

const ranges = listOf(() => VerifyCouponRange);

/** A coupon or promo code of the shop; amounts in fen, times in milliseconds. */
export class VerifyCouponDetail extends model(
  'VerifyCouponDetail',
  snakeKeys({
    /** "card" is a coupon, "code" a promo code. */
    type: text,
    id,
    atLeast: int,
    groupId: id,
    termBeginAt: int,
    termEndAt: int,
    /** 1 cash, 2 discount, 3 named goods, 4 buy and get. */
    preferentialType: int,
    /** Tenths: 85 is 8.5折. */
    discount: int,
    maxDiscountAmount: int,
    value: int,
    name: text,
    canUse: int,
    unAvailableReason: text,
    verifyStatus: int,
    onlineRangeType: int,
    onlineRangeValue: ranges,
    rootOnlineGoodsIds: ids,
    offlineRangeType: int,
    offlineRangeValue: ranges,
    rootOfflineGoodsIds: ids,
    preferentialOfflineRangeValue: ranges,
    preferentialOfflineOneGoodsId: ids,
    onlineGoodsGroupIds: ids,
    offlineGoodsGroupIds: ids,
    rootOfflineGoodsGroupIds: ids,
    preferentialOfflineGoodsGroupIds: ids,
    preferentialOfflineGoodsOneGroupIds: ids,
    buyerId: id,
    fansId: id,
    fansType: int,
    isForbidPreference: int,
    promotionDesc: text,
    selected: bool,
    validPeriodType: int,
    validDayOfWeeks: list(text.required),
    timePeriods: listOf(() => VerifyCouponTimePeriod),
    validPeriodCopywriting: text,
    pieceThresholdLimit: int,
    givePieceLimit: int,
    thresholdMaxPiece: int,
    /** How many of them the customer still has. */
    quantity: int,
    /** The most that can be verified at once. */
    maxVerifyQuantity: int,
    supportBatchVerify: bool,
  }),
) {}

export class VerifyCouponResult extends model(
  'VerifyCouponResult',
  snakeKeys({ activityType: int, verifyLogId: id }),
) {}
