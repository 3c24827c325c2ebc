/*
 * Builds the texts and amounts that the confirm page shows for a coupon of another platform. The
 * coupon type decides the wording: a times card shows its total and is counted in 次, any other
 * coupon shows its own amount and is counted in 张. Nothing is kept between calls; `mostOf` sets
 * the limit for the number that `noticeText` subtracts.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { ThirdPartyCouponType } from '../scan_verify/model/third_party_verify_detail_model';
import type { Data } from '../scan_verify/model/verify_third_coupon_model';

/**
 * A missing amount is shown as zero, not left out.
 */
const yuan = (fen: number | null) => `¥${AmountUtils.toYuanByFenFlex(fen ?? 0)}`;
const isTimesCard = ({ couponType }: Data) => couponType === ThirdPartyCouponType.times;

export const mainAmount = (coupon: Data) =>
  yuan(isTimesCard(coupon) ? coupon.timeCardTotalAmount : coupon.couponAmount);

export const amountText = (coupon: Data) =>
  isTimesCard(coupon)
    ? `原价 ${yuan(coupon.timeCardTotalAmount)}，折合单次 ${yuan(coupon.couponAmount)}`
    : `原价 ${yuan(coupon.couponAmount)}`;

export const expiryText = ({ couponEndTime }: Data) => (couponEndTime ? `${couponEndTime}到期` : '');

export function noticeText(coupon: Data, verifyNum: number) {
  const unit = isTimesCard(coupon) ? '次' : '张';
  const { count } = coupon;
  // With a count of 3 and 2 to verify, 1 is left. Nothing is clamped here, so `verifyNum` has to
  // stay within `count`.
  return `共 ${count} ${unit}，本次消耗 ${verifyNum} ${unit}，剩余 ${count - verifyNum} ${unit}`;
}

/** The most codes for one verification. */
export const mostOf = ({ count, maxVerifyNum }: Data) => Math.max(0, Math.min(count, maxVerifyNum ?? count));
