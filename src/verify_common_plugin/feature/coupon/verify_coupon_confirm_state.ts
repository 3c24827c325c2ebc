import { loads } from '@/common_plugin/load';
import { type Id, parseInteger } from '@/toolkit/model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { VerifyCouponService } from '../scan_verify/service/verify_coupon_service';

const MODES: Record<string, number> = { camera: 1, input: 2 };

export const couponInfo = loads('couponInfo', (_, code: string) =>
  VerifyCouponService.requestCouponDetail(code),
);

export const VerifyCouponConfirmAction = actionTypes('VerifyCouponConfirmAction', {
  updateVerifyNum: payload<number>(),
  onverifyCoupon: payload(),
});

const textOf = (value: unknown) => (value === null || value === undefined ? null : String(value));

/** A coupon of the shop that is about to be verified, on the tablet's page and on the common one. */
export class VerifyCouponConfirmState {
  readonly code: string | null;
  readonly source: string | null;
  /** Null for the account's first store. */
  readonly storeLpnId: Id | null;
  couponInfo;
  verifyNum = 1;

  constructor({ code, source, storeLpnId }: Record<string, unknown>) {
    this.code = textOf(code);
    this.source = textOf(source);
    this.storeLpnId = parseInteger(textOf(storeLpnId));
    this.couponInfo = this.code ? couponInfo.initial(this.code) : couponInfo.idle();
  }

  get verifyMode() {
    return MODES[this.source ?? ''] ?? 0;
  }
}

export const verifyCouponConfirmReducers = reducerTable<VerifyCouponConfirmState>(couponInfo.reducers).on(
  VerifyCouponConfirmAction.updateVerifyNum,
  (state, verifyNum) => copyWith(state, { verifyNum }),
);
