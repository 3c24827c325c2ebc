/*
 * Builds the request body for verifying a coupon of another platform from the coupon, the chosen
 * codes, the store and the customer. Empty texts and an empty list of codes become null first, so
 * that MapExt.present leaves them out.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import type { Id } from '@/toolkit/model';
import type { Data, ThirdSubCouponInfo } from './verify_third_coupon_model';

interface From {
  coupon: Data;
  storeLpnId: Id | null;
  /** The codes to verify; null for a coupon without codes of its own. */
  subCoupons: readonly ThirdSubCouponInfo[] | null;
  userId: Id | null;
  /**
   * How many to verify now; coupon.count, the codes that are left, is sent separately as
   * max_verify_num.
   */
  count: number;
}

const given = (text: string | null) => text || null;

/** One verification of a coupon of another platform, whichever it is. */
export const UnifiedVerifyRequest = {
  /** What is null stays out. */
  fromData: ({ coupon, storeLpnId, subCoupons, userId, count }: From): Record<string, unknown> =>
    MapExt.present({
      platform: coupon.platform,
      coupon_type: coupon.couponType,
      count,
      title: given(coupon.title),
      third_activity_id: given(coupon.thirdActivityId),
      third_order_id: given(coupon.thirdOrderId),
      coupon_list: subCoupons?.length ? subCoupons.map(couponInfo) : null,
      appoint_verify_sub_lpn_id: storeLpnId,
      kq_uid: userId,
      coupon_end_time: given(coupon.couponEndTime),
      coupon_amount: coupon.couponAmount,
      time_card_total_amount: coupon.timeCardTotalAmount,
      coupon_pay_amount: coupon.couponPayAmount,
      verify_token: given(coupon.verifyToken),
      max_verify_num: coupon.count,
      coupon_code: given(coupon.couponCode),
    }),
};

/**
 * The names change on the way: a couponBuyPrice of 800 is sent as coupon_pay_amount, a couponPrice
 * of 1000 as coupon_amount.
 */
const couponInfo = (sub: ThirdSubCouponInfo) =>
  MapExt.present({
    coupon_code: sub.couponCode,
    coupon_pay_amount: sub.couponBuyPrice,
    coupon_amount: sub.couponPrice,
    encrypted_codes: sub.encryptedCode,
    third_coupon_id: sub.thirdCouponId,
  });
