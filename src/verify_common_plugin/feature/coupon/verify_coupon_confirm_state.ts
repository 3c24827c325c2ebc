/*
 * Keeps what the confirm page knows of one coupon: the page arguments, the loaded detail and the
 * number to verify. The detail is set up for loading only when there is a code; otherwise it stays
 * idle. The view's stepper changes the number through the reducer, which puts a copy in place of
 * the state, and the verify effect reads the result.
 */
import { loads } from '@/common_plugin/load';
import type { Id } from '@/toolkit/model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { idArgument, textArgument } from '../../utils/page_arguments';
import { VerifyCouponService } from '../scan_verify/service/verify_coupon_service';

const MODES: Record<string, number> = { camera: 1, input: 2 };

export const couponInfo = loads('couponInfo', (_, code: string) =>
  VerifyCouponService.requestCouponDetail(code),
);

export const VerifyCouponConfirmAction = actionTypes('VerifyCouponConfirmAction', {
  updateVerifyNum: payload<number>(),
  onverifyCoupon: payload(),
});

/** A coupon of the shop that is about to be verified, on the tablet's page and on the common one. */
export class VerifyCouponConfirmState {
  readonly code: string | null;
  readonly source: string | null;
  /** Null for the account's first store. */
  readonly storeLpnId: Id | null;
  couponInfo;
  verifyNum = 1;

  constructor({ code, source, storeLpnId }: Record<string, unknown>) {
    this.code = textArgument(code);
    this.source = textArgument(source);
    this.storeLpnId = idArgument(storeLpnId);
    this.couponInfo = this.code ? couponInfo.initial(this.code) : couponInfo.idle();
  }

  get verifyMode() {
    // A source of camera gives 1 and input gives 2; a page opened without a source gives 0.
    return MODES[this.source ?? ''] ?? 0;
  }
}

export const verifyCouponConfirmReducers = reducerTable<VerifyCouponConfirmState>().on(
  VerifyCouponConfirmAction.updateVerifyNum,
  (state, verifyNum) => copyWith(state, { verifyNum }),
);
