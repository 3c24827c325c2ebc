/*
 * Answers the douyin verification call from the shop's own vouchers. No token is stored: it is
 * derived from the code, so a lookup recomputes it row by row until one equals the token sent in.
 */
import { moment, refuse, serverApis } from '../shop';
import { platformPrice } from './platform_coupons';
import { type Voucher, verify, vouchers } from './vouchers';

const tokenOf = (code: string) => `tiktok-${code}`;
const expireTime = () => Math.floor(moment(45) / 1000);

export function tikTokVoucherOf(voucher: Voucher) {
  const { amount, faceValue } = platformPrice(voucher);
  return {
    title: voucher.title,
    original_amount: amount,
    market_price: faceValue,
    expire_time: expireTime(),
    remain_count: voucher.left,
    verify_token: tokenOf(voucher.code),
  };
}

export default serverApis({
  'korvex.retail.douyin.verify/1.0.0': ({ verify_token, coupon_count }) => {
    const voucher = vouchers.rows.find(({ code }) => tokenOf(code) === verify_token);
    if (!voucher) refuse(1300, '团购券不存在，请重新扫码');
    // Anything that is no number becomes NaN here, and verify refuses that too, because its test
    // !(NaN >= 1) holds.
    const count = Number(coupon_count);
    const { left, title } = verify(voucher, count);
    return {
      verify_status: 0,
      success_count: count,
      fail_count: 0,
      remain_count: left,
      title,
      verify_token,
      expire_time: expireTime(),
      fail_message: null,
    };
  },
});
