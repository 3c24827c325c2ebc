/*
 * Joins state, view, reducers and effects into one page: the arguments make the first state,
 * actions change it through the reducers, and the effects send the verification and close the
 * page.
 */
import { page } from '@/toolkit/page_store';
import { verifyThirdCouponConfirmEffects } from './verify_third_coupon_confirm_effect';
import {
  VerifyThirdCouponConfirmState,
  verifyThirdCouponConfirmReducers,
} from './verify_third_coupon_confirm_state';
import { VerifyThirdCouponConfirmView } from './verify_third_coupon_confirm_view';

/** Verifies a coupon that was bought on another platform. */
export const VerifyThirdCouponConfirmPage = page({
  initState: ({ args }) => new VerifyThirdCouponConfirmState(args),
  view: VerifyThirdCouponConfirmView,
  reducers: verifyThirdCouponConfirmReducers,
  effects: verifyThirdCouponConfirmEffects,
});
