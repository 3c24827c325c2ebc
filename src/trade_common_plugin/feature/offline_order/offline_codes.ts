/** The codes in orders that the till has taken without network; one that isn't here reads as `unknown`. */
export enum OfflineOrderStatus {
  waitPay = 10,
  paid = 20,
  /**
   * A second code for paid: a check for `paid` alone misses orders with 21.
   */
  paid1 = 21,
  closed = 30,
  unknown = 'unknown',
}

/**
 * 10 and 20 are order statuses too, with other meanings, so the number alone doesn't tell which is
 * meant.
 */
export enum OfflineOrderRefundStatus {
  waitRefund = 10,
  refundSuccess = 20,
  unknown = 'unknown',
}

export enum OfflineOrderType {
  /**
   * Zero is a real value, so a truthiness test would take it for a missing type.
   */
  online = 0,
  offline = 1,
  unknown = 'unknown',
}

export enum OfflineOrderProductType {
  count = 1,
  weight = 2,
  noCode = 3,
  gift = 4,
  unknown = 'unknown',
}

/**
 * Shared by goods lines and the promotions listed on them or on the order.
 */
export enum PromotionType {
  pointsGoods = 5,
  customMemberPrice = 10,
  memberCard = 100100,
  timeLimitedDiscount = 11,
  memberCoupon = 104,
  promotionCode = 105,
  rechargeDiscount = 506,
  shopRate = 106,
  shopReduce = 107,
  shopToZero = 108,
  bale = 100104,
  fullReduce = 101,
  plusBuy = 24,
  halfDiscount = 100105,
  gift = 8,
  pointsPurchase = 256,
  sendCollectionPoint = 257,
  combinePackage = 208,
  useCollectionPoint = 258,
  paidPromotion = 12,
  rechargeOrderFree = 515,
  unknown = 'unknown',
}
