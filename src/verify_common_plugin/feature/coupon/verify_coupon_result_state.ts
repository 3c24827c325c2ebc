/*
 * Turns the arguments of the result page into its state. An id marks success, and together with
 * the coupon's type it also decides whether the record is loaded. The remaining arguments are kept
 * only where they have the expected form, and are null otherwise.
 */
import { loads } from '@/common_plugin/load';
import { type Id, id, isObject } from '@/toolkit/model';
import { VerifyCouponDetail } from '../scan_verify/model/verify_coupon_detail';
import { couponsTypeOf } from '../scan_verify/model/verify_coupons_detail';
import { VerifyScanService } from '../scan_verify/service/verify_scan_service';

interface Asked {
  couponType: 0 | 1;
  recordId: Id;
}

/** The record of the verification. */
export const verifyInfo = loads('verifyInfo', (_, { couponType, recordId }: Asked) =>
  VerifyScanService.couponVerifyDetail(couponType, recordId),
);

const text = (value: unknown) => (typeof value === 'string' ? value : null);

/** How the verification of a coupon ended: it has an id exactly when it succeeded. */
export class VerifyCouponResultState {
  readonly verifyId: Id | null;
  readonly verifyCode: string | null;
  readonly errorMsg: string | null;
  readonly couponInfo: VerifyCouponDetail | null;
  verifyInfo;

  constructor({ verifyId, verifyCode, errorMsg, couponInfo }: Record<string, unknown>) {
    this.verifyId = id.read(verifyId, 'verifyId');
    this.verifyCode = text(verifyCode);
    this.errorMsg = text(errorMsg);
    this.couponInfo = couponOf(couponInfo);
    const couponType = couponsTypeOf(this.couponInfo?.type);
    // The confirm page passes 0 when the server names no record, so there is nothing to load
    // though the coupon is verified. The type is compared with null because 0 is a valid type,
    // that of a card.
    this.verifyInfo =
      this.verifyId && this.verifyId > 0 && couponType !== null
        ? verifyInfo.initial({ couponType, recordId: this.verifyId })
        : verifyInfo.idle();
  }

  get isSuccess() {
    // Must not become a truth test: a verifyId of 0 is a success without a record.
    return this.verifyId !== null;
  }
}

/** The confirm page hands over the coupon itself. */
const couponOf = (coupon: unknown) =>
  coupon instanceof VerifyCouponDetail
    ? coupon
    : isObject(coupon)
      ? VerifyCouponDetail.fromJson(coupon)
      : null;
