import { any, bool, id, idOrText, int, model, snakeKeys, text } from '@/toolkit/model';

/** A coupon or promo code of the shop; amounts in fen, times in milliseconds. */
export class VerifyCouponDetail extends model(
  'VerifyCouponDetail',
  snakeKeys({
    /** "card" is a coupon, "code" a promo code. */
    type: text,
    id: any,
    atLeast: any,
    groupId: id,
    termBeginAt: int.lenient,
    termEndAt: int.lenient,
    /** 1 cash, 2 discount, 3 named goods, 4 buy and get. */
    preferentialType: int.lenient,
    /** Tenths: 85 is 8.5折. */
    discount: int.lenient,
    maxDiscountAmount: any,
    value: int.lenient,
    name: text.lenient,
    canUse: any,
    unAvailableReason: any,
    verifyStatus: any,
    onlineRangeType: any,
    onlineRangeValue: any,
    rootOnlineGoodsIds: any,
    offlineRangeType: any,
    offlineRangeValue: any,
    rootOfflineGoodsIds: any,
    preferentialOfflineRangeValue: any,
    preferentialOfflineOneGoodsId: any,
    onlineGoodsGroupIds: any,
    offlineGoodsGroupIds: any,
    rootOfflineGoodsGroupIds: any,
    preferentialOfflineGoodsGroupIds: any,
    preferentialOfflineGoodsOneGroupIds: any,
    buyerId: id,
    fansId: any,
    fansType: any,
    isForbidPreference: any,
    promotionDesc: text.lenient,
    selected: any,
    validPeriodType: any,
    validDayOfWeeks: any,
    timePeriods: any,
    validPeriodCopywriting: any,
    pieceThresholdLimit: int.lenient,
    givePieceLimit: int.lenient,
    thresholdMaxPiece: any,
    /** How many of them the customer still has. */
    quantity: int,
    /** The most that can be verified at once. */
    maxVerifyQuantity: int,
    supportBatchVerify: bool,
  }),
) {}

export class VerifyCouponResult extends model(
  'VerifyCouponResult',
  snakeKeys({ activityType: any, verifyLogId: idOrText.lenient }),
) {}
