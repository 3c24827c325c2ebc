import { type Verification, type Voucher, vouchers } from './vouchers';

/** What a coupon of another platform is worth here, and what the customer has paid for it there, in fen. */
export function platformPrice({ kind, value }: Voucher) {
  if (kind === 'tiktok') return { channel: '抖音', faceValue: Math.round(value * 1.4), amount: value };
  return { channel: '美团', faceValue: value, amount: Math.round(value * 0.8) };
}

/** The coupons of other platforms that were verified, each by itself, but for those that were given back. */
export const couponsIn = (verified: readonly Verification[]) =>
  verified.flatMap(({ kind, code, count, codes }) => {
    const voucher = vouchers.rows.find((one) => one.code === code);
    if (!voucher || (kind !== 'third' && kind !== 'tiktok')) return [];
    const { amount, ...coupon } = platformPrice(voucher);
    return Array.from({ length: codes?.length ?? count }, () => ({ amount, coupon }));
  });
