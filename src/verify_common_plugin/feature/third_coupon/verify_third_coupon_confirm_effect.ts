/*
 * Checks a coupon of another platform and has it verified when the button is tapped. `onVerify`
 * builds one request from the coupon, number, store and customer in the state. It closes the page
 * after a success or an unanswered call, while any other error is thrown on without closing it.
 * The effects of the phone check share the table; they have to bring the step to an end before a
 * request can go out.
 */
import { UnansweredError } from '@/common_plugin/service/unanswered';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { effectTable } from '@/toolkit/page_store';
import { UnifiedVerifyRequest } from '../scan_verify/model/unified_verify_request';
import { VerifyCouponService } from '../scan_verify/service/verify_coupon_service';
import { mobileVerifyEffects } from './mobile_verify_effect';
import {
  VerifyThirdCouponConfirmAction,
  type VerifyThirdCouponConfirmState,
} from './verify_third_coupon_confirm_state';

/** Why the coupon can't be verified yet; null when it can. */
function problemOf({ couponInfo, verifyNum, code, isMobileDone }: VerifyThirdCouponConfirmState) {
  if (!couponInfo) return '卡券信息为空';
  if (verifyNum <= 0) return '可核销张数不足';
  if (!code) return '核销参数缺失';
  // 'skipped' and 'unsupported' count as done too, so neither blocks the coupon.
  if (!isMobileDone) return '请先完成手机号验证';
  const codes = couponInfo.thirdSubCouponInfo?.length ?? 0;
  // A coupon without a list of sub-coupons passes; a list that is too short stops it.
  return codes > 0 && codes < verifyNum ? `子券数量不足（共${codes}张，需核销${verifyNum} 张）` : null;
}

export const verifyThirdCouponConfirmEffects = effectTable<VerifyThirdCouponConfirmState>(
  mobileVerifyEffects,
).on(VerifyThirdCouponConfirmAction.onVerify, async ({ anchor, state }) => {
  const problem = problemOf(state);
  const { couponInfo: coupon, verifyNum: count, storeLpnId, verifiedUserId } = state;
  if (problem || !coupon) return KQToast.showError(anchor, problem);
  // Sub-coupons are cut to `count`, so that both agree, and a customer found by the phone check
  // goes before the coupon's own user.
  const request = UnifiedVerifyRequest.fromData({
    coupon,
    storeLpnId,
    subCoupons: coupon.thirdSubCouponInfo?.slice(0, count) ?? null,
    userId: verifiedUserId ?? coupon.userId,
    count,
  });
  try {
    await KQLoading.during(anchor, () => VerifyCouponService.unifiedVerifyThirdCoupon(request));
  } catch (error) {
    if (!(error instanceof UnansweredError)) throw error;
    // Another tap could use up more codes: scanned anew, the coupon shows what is left.
    KQToast.showError(null, error.message);
    return closePage(anchor);
  }
  // By the host, as the page goes.
  KQToast.showSuccess(null, '核销成功');
  return closePage(anchor);
});
