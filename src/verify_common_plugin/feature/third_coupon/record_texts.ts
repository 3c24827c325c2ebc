/*
 * Words the count and the price of a verified coupon of another platform, leaving out what the
 * record has no value for.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import {
  ThirdPartyCouponType,
  type ThirdPartyVerifyDetailModel,
} from '../scan_verify/model/third_party_verify_detail_model';

const yuan = (fen: number | null) => `¥${AmountUtils.toYuanByFen(fen)}`;

export const unitOf = ({ couponType }: ThirdPartyVerifyDetailModel) =>
  couponType === ThirdPartyCouponType.times ? '次' : '张';

/** "本次核销2张（剩余3张） / 共5张" */
export function countText(record: ThirdPartyVerifyDetailModel): string {
  const { verifyCount, remainCount, totalCount } = record;
  const unit = unitOf(record);
  let text = verifyCount === null ? '' : `本次核销${verifyCount}${unit}`;
  // The rest is told only next to what was used: a record with nothing but a remaining count of 3
  // gives an empty text.
  if (text && remainCount !== null) text += `（剩余${remainCount}${unit}）`;
  if (totalCount !== null) text += `${text && ' / '}共${totalCount}${unit}`;
  return text;
}

export function priceText(record: ThirdPartyVerifyDetailModel): string | null {
  const { originalPrice, singleUsePrice, timeCardTotalAmount, couponType } = record;
  // Without an original price there is no text, even if the price of a single use is known.
  if (originalPrice === null) return null;
  if (couponType !== ThirdPartyCouponType.times || singleUsePrice === null)
    return `原价 ${yuan(originalPrice)}`;
  const whole = timeCardTotalAmount === null ? '' : `${yuan(timeCardTotalAmount)} `;
  return `${whole}(折合单次 ${yuan(singleUsePrice)})`;
}
