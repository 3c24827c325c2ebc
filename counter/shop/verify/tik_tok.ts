import { moment, refuse, serverApis } from '../shop';
import { type Voucher, verify, vouchers } from './vouchers';

const tokenOf = (code: string) => `tiktok-${code}`;
const expireTime = () => Math.floor(moment(45) / 1000);

export const tikTokVoucherOf = ({ code, title, value, left }: Voucher) => ({
  title,
  original_amount: value,
  market_price: Math.round(value * 1.4),
  expire_time: expireTime(),
  remain_count: left,
  verify_token: tokenOf(code),
});

export default serverApis({
  'korvex.retail.douyin.verify/1.0.0': ({ verify_token, coupon_count }) => {
    const voucher = vouchers.rows.find(({ code }) => tokenOf(code) === verify_token);
    if (!voucher) refuse(1300, '团购券不存在，请重新扫码');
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
