/*
 * Looks up a coupon by its code and verifies coupons: one, a batch, those of another platform or
 * those of TikTok. The lookup uses nothing up and goes straight to `callServer`. The verifying
 * calls go through `consume`, because without an answer nobody can tell whether the coupon is
 * spent.
 */
import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { type Id, isObject } from '@/toolkit/model';
import { VerifyCouponDetail, VerifyCouponResult } from '../model/verify_coupon_detail';
import { couponsTypeOf } from '../model/verify_coupons_detail';
import { VerifyTikTokResult } from '../model/verify_tik_tok_result';
import { appendStoreLpnId } from './append_store_lpn_id';
import { consume } from './consume';

const DETAIL = 'korvex.retail.ump.promocard.get.byverifycode/1.0.0';
const VERIFY = 'korvex.retail.ump.promocard.verify/1.0.0';
const UNIFIED = 'korvex.retail.thirdcoupon.verify.unified/1.0.0';
const TIKTOK = 'korvex.retail.douyin.verify/1.0.0';

// These names must match the keys in the requests below, so a parameter that is renamed there has
// to be renamed here, too.
keepSecret(DETAIL, 'verify_code');
keepSecret(VERIFY, 'code');
keepSecret(UNIFIED, 'coupon_code', 'encrypted_codes', 'verify_token');
keepSecret(TIKTOK, 'verify_token');

interface Batch {
  activityId: Id | null;
  /** "card" or "code" */
  couponType: string | null;
  storeLpnId: Id | null;
  userId: Id | null;
  verifyMode: number;
  verifyNum: number;
}

/** The coupon is used up, whatever else the server says: only a plain no is none. */
const resultOf = (result: unknown) =>
  VerifyCouponResult.fromJson(isObject(result) || result === false ? result : {});

/** Verifies coupons: each of these uses something up. */
export const VerifyCouponService = {
  async requestCouponDetail(code: string) {
    const asked = {
      verify_code: code,
      display_discount: 1,
      display_dynamic: 1,
      support_inverse: true,
      support_promo_code: true,
      support_discount_limit: true,
      support_goods_group: true,
      support_goods_voucher: true,
    };
    return callServer(DETAIL, await appendStoreLpnId(asked), (result) => VerifyCouponDetail.fromJson(result));
  },

  async verifyCoupon(code: string, verifyMode: number, storeLpnId: Id | null = null) {
    // The store is settled before anything is consumed: if asking the account for it fails, no
    // coupon has been spent.
    const params = await appendStoreLpnId({ code, verify_mode: verifyMode }, storeLpnId);
    // `resultOf` reads true or null as an empty object but hands on false as it is, since that is
    // the one plain refusal.
    return consume(VERIFY, params, resultOf);
  },

  /** Verifies several coupons that a customer has of one activity. */
  async batchVerifyCoupons({ activityId, couponType, storeLpnId, userId, verifyMode, verifyNum }: Batch) {
    const params = {
      verify_mode: verifyMode,
      verify_num: verifyNum,
      activity_id: activityId,
      user_id: userId,
    };
    // The store is awaited while the arguments are built, so here, too, the request isn't sent
    // before it is known.
    return consume(
      'korvex.retail.ump.promocard.verify.batchVerify/1.0.0',
      { ...(await appendStoreLpnId(params, storeLpnId)), coupon_type: couponsTypeOf(couponType) },
      resultOf,
    );
  },

  /** Verifies a coupon of another platform, as `UnifiedVerifyRequest` describes it. */
  unifiedVerifyThirdCoupon: (params: Record<string, unknown>) => consume(UNIFIED, params, () => {}),

  // No coupon code and no store go out, just the token, the name and the count as the text it was
  // given.
  verifyTikTokCoupon: (count: string, nickName: string | null, verifyToken: string | null) =>
    consume(TIKTOK, { verify_token: verifyToken, coupon_count: count, nick_name: nickName }, (result) =>
      VerifyTikTokResult.fromJson(result),
    ),
};
