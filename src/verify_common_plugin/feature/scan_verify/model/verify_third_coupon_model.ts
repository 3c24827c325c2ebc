import {
  any,
  bool,
  eitherKeys,
  id,
  int,
  listOf,
  model,
  modelOf,
  record,
  snakeKeys,
  text,
  type WriteOptions,
} from '@/toolkit/model';

/** One code of a coupon; amounts in fen. */
export class ThirdSubCouponInfo extends model(
  'ThirdSubCouponInfo',
  eitherKeys(
    snakeKeys({
      thirdCouponId: text,
      encryptedCode: text,
      couponCode: text,
      couponBuyPrice: int,
      couponPrice: int,
    }),
  ),
) {}

/** A coupon that was bought on another platform; amounts in fen. */
export class Data extends model(
  'VerifyThirdCouponModel.data',
  eitherKeys(
    snakeKeys({
      title: text.required,
      platform: int.required,
      thirdActivityId: text,
      couponType: int.required,
      couponCode: text,
      encryptedCodes: any,
      /** Codes that are left. */
      count: int.required,
      couponEndTime: text,
      couponPayAmount: int.required,
      couponAmount: int.required,
      timeCardTotalAmount: int,
      verifyToken: text,
      thirdOrderId: text,
      maskedMobile: text,
      thirdSubCouponInfo: listOf(() => ThirdSubCouponInfo),
      oneClickPayCoupon: bool,
      tailPayAmount: any,
      /** The buyer. */
      userId: id,
      rangeType: any,
      rangeGoods: any,
      subChannelType: any,
      /** The most codes for one verification. */
      maxVerifyNum: int,
      /** Only whether it is there counts. */
      memberInfo: record(any),
    }),
  ),
) {
  /** The host's cart takes a coupon without its member. */
  override toJson(options?: WriteOptions) {
    const { member_info: _, ...json } = super.toJson(options);
    return json;
  }
}

export class VerifyThirdCouponModel extends model('VerifyThirdCouponModel', {
  code: int,
  data: modelOf(() => Data),
  success: bool,
  message: text,
}) {}
