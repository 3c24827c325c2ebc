import { UnansweredError } from '@/common_plugin/service/unanswered';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading } from '@/qelkitplugins_ui';
import { closePage, openPage } from '@/toolkit/page_container';
import { effectTable } from '@/toolkit/page_store';
import type { VerifyCouponResult } from '../scan_verify/model/verify_coupon_detail';
import { VerifyCouponService } from '../scan_verify/service/verify_coupon_service';
import { VerifyCouponConfirmAction, type VerifyCouponConfirmState } from './verify_coupon_confirm_state';

type Verify = (state: VerifyCouponConfirmState) => Promise<VerifyCouponResult>;

export const verifyCouponConfirmEffects = (verify: Verify) =>
  effectTable<VerifyCouponConfirmState>().on(
    VerifyCouponConfirmAction.onverifyCoupon,
    async ({ anchor, state }) => {
      if (!state.code) return;
      const { isRefused, ...result } = await KQLoading.during(anchor, () => resultOf(verify, state));
      await openPage(anchor, '//verify/verify_coupon_result', result);
      // Another tap could use up a second one: scanned anew, the code shows what is left.
      if (!isRefused) closePage(anchor);
    },
  );

/** What the result page takes: it also says why a coupon was refused. */
async function resultOf(verify: Verify, state: VerifyCouponConfirmState) {
  try {
    const { verifyLogId } = await verify(state);
    // Verified is verified, also where the server names no record.
    return {
      isRefused: false,
      verifyCode: state.code,
      verifyId: verifyLogId ?? 0,
      couponInfo: state.couponInfo.value,
    };
  } catch (error) {
    return {
      errorMsg: ServiceError.error(error).message,
      isRefused: !(error instanceof UnansweredError),
    };
  }
}

/** Verifies the very coupon that the customer shows. */
export const verifyOne: Verify = ({ code, verifyMode, storeLpnId }) =>
  VerifyCouponService.verifyCoupon(code as string, verifyMode, storeLpnId);

/** Verifies as many as the clerk has chosen; which ones of the customer's, the server decides. */
export const verifySeveral: Verify = (state) => {
  const { couponInfo, verifyMode, verifyNum, storeLpnId } = state;
  const coupon = couponInfo.value;
  if (!coupon?.supportBatchVerify) return verifyOne(state);
  return VerifyCouponService.batchVerifyCoupons({
    activityId: coupon.groupId,
    couponType: coupon.type,
    storeLpnId,
    userId: coupon.buyerId,
    verifyMode,
    verifyNum,
  });
};
