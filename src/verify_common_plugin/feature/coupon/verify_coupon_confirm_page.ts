import { page } from '@/toolkit/page_store';
import { verifyCouponConfirmEffects, verifySeveral } from './verify_coupon_confirm_effect';
import {
  couponInfo,
  VerifyCouponConfirmState,
  verifyCouponConfirmReducers,
} from './verify_coupon_confirm_state';
import { VerifyCouponConfirmView } from './verify_coupon_confirm_view';

/** Verifies coupons of the shop, also several at once. The tablet has a page of its own. */
export const VerifyCouponConfirmPage = page({
  initState: ({ args }) => new VerifyCouponConfirmState(args),
  view: VerifyCouponConfirmView,
  loads: [couponInfo],
  reducers: verifyCouponConfirmReducers,
  effects: verifyCouponConfirmEffects(verifySeveral),
});
