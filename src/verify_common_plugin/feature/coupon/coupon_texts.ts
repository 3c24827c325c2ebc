/*
 * Writes coupons and the records of verified ones as Chinese texts. The kind of benefit picks the
 * wording, by the same PreferentialMode values on both sides, and a kind without a wording gives
 * no text. Money is in fen and discounts are in tenths of a 折.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { fixedText, shortDecimal } from '@/common_plugin/utils/number_text';
import type { VerifyCouponDetail } from '../scan_verify/model/verify_coupon_detail';
import {
  PreferentialMode,
  type VerifyCouponsDetail,
  verifyTypeTexts,
} from '../scan_verify/model/verify_coupons_detail';

const { kims, discount, exchange, meetGive } = PreferentialMode;

/** What a coupon is worth. */
export function couponValue(coupon: VerifyCouponDetail): string {
  const type = coupon.preferentialType;
  if (type === kims) return `¥ ${AmountUtils.toYuanByFen(coupon.value)}`;
  // 85 / 10 reads 8.5折; a missing discount is taken as 0.
  if (type === discount) return `${fixedText((coupon.discount ?? 0) / 10, 1)}折`;
  if (type === exchange) return '兑换指定商品';
  if (type === meetGive) return `买${coupon.pieceThresholdLimit ?? '-'}赠${coupon.givePieceLimit ?? '-'}`;
  return '';
}

/**
 * Where the formatter gives nothing, the time is left blank, so the templates below don't print
 * null; their separators stay.
 */
const time = (at: number | null) => DateFormatUtils.toDateAndTime(at) ?? '';

export const couponTerm = ({ termBeginAt, termEndAt }: VerifyCouponDetail) =>
  `${time(termBeginAt)} - ${time(termEndAt)}`;

export const couponUsage = ({ name, termBeginAt, termEndAt, promotionDesc }: VerifyCouponDetail) =>
  `${name ?? ''} 活动时间：${time(termBeginAt)} 到 ${time(termEndAt)} 优惠内容：${promotionDesc ?? ''}`;

/** What a verified coupon was worth. */
export function recordValue({ preferentialMode, value }: VerifyCouponsDetail): string {
  if (preferentialMode === kims) return `¥${AmountUtils.toYuanByFen(value)}`;
  if (preferentialMode === discount) return `${fixedText((value ?? 0) / 10, 1)}折`;
  if (preferentialMode === exchange) return '兑换指定商品';
  // Unlike couponValue, this names no counts for a gift.
  return preferentialMode === meetGive ? '赠送指定商品' : '';
}

/** How a coupon was verified. */
export const verifyTypeText = ({ verifyType }: VerifyCouponsDetail) =>
  verifyType === null ? '' : verifyTypeTexts[verifyType];

/** The same as the page of a single record writes it. */
export function shortRecordValue({ preferentialMode, value }: VerifyCouponsDetail): string {
  // Null has to leave before the divisions, because null / 100 is 0 in JavaScript and would read
  // as an amount.
  if (value === null) return '';
  // 1000 fen becomes ¥10.0 and 1234 becomes ¥12.34.
  if (preferentialMode === kims) return `¥${shortDecimal(value / 100)}`;
  return preferentialMode === discount ? `${shortDecimal(value / 10)}折` : '';
}

export function recordThreshold(record: VerifyCouponsDetail): string {
  const { thresholdType, thresholdPiece, thresholdAmount } = record;
  // Type 2 counts pieces and returns here even without a count, so its amount is never shown.
  if (thresholdType === 2) return thresholdPiece === null ? '' : `使用门槛：满${thresholdPiece}件指定商品`;
  // The other types, null included, use the amount: 10000 fen reads 100.0.
  return thresholdAmount === null ? '' : `使用门槛：${shortDecimal(thresholdAmount / 100)}`;
}
