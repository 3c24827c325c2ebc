/*
 * Lists the verification pages as one menu group and finds what they open with when the arguments
 * are asked for. Pages before a verification get a voucher of their kind, in the form its
 * converter gives it; pages after one get the id of the last verification of that kind. The result
 * and failure pages with arguments get fixed texts.
 */
import { thirdCouponOf } from '../shop/verify/third_coupons';
import { tikTokVoucherOf } from '../shop/verify/tik_tok';
import { timesCardOf } from '../shop/verify/times_cards';
import { lastVerification, type Voucher, type VoucherKind, vouchers } from '../shop/verify/vouchers';
import { menuGroup } from './pages';

/**
 * A voucher with something left is preferred. If the kind is used up, the first row of all stands
 * in, whatever its kind, so the cast holds as long as there is one voucher.
 */
const voucherLeft = (kind: VoucherKind) =>
  (vouchers.rows.find((voucher) => voucher.kind === kind && voucher.left > 0) ?? vouchers.rows[0]) as Voucher;

const recordPage = (title: string, kind: VoucherKind) => ({
  title,
  // Without a verification of this kind recordId is undefined.
  args: () => ({ recordId: lastVerification(kind)?.id }),
});

export default menuGroup({
  title: '核销',
  order: 50,
  pages: {
    '//verify/verify_home': { title: '核销首页', args: () => ({ source: 'home_menu', showMenu: true }) },
    '//verify/verify_scan': '扫码核销',
    '//verify/verify_coupons': { title: '核销优惠券', args: () => ({ code: voucherLeft('coupon').code }) },
    '//verify/verify_coupons_detail': {
      title: '优惠券详情',
      args: () => ({ type: 'card', recordId: lastVerification('coupon')?.id }),
    },
    '//verify/verify_coupon_result': {
      title: '核销结果',
      args: () => ({ errorMsg: '该券码已核销，不能重复使用' }),
    },
    '//verify/verify_gift_card': '核销礼品卡',
    '//verify/verify_card_item_confirm': {
      title: '确认次卡核销',
      args: () => ({ data: timesCardOf(voucherLeft('times_card')) }),
    },
    '//verify/verify_card_item_detail': recordPage('次卡核销详情', 'times_card'),
    '//verify/verify_third_coupon': {
      title: '核销三方券',
      args: () => ({ data: thirdCouponOf(voucherLeft('third')) }),
    },
    '//verify/third_party_verify_detail': recordPage('三方核销详情', 'third'),
    '//verify/verify_tik_tok': {
      title: '核销团购券',
      args: () => ({ data: tikTokVoucherOf(voucherLeft('tiktok')) }),
    },
    '//verify/verify_tik_tok_success': '团购券核销成功',
    '//verify/verify_tik_tok_error': '团购券核销失败',
    '//verify/verify_erro': {
      title: '无法核销',
      args: () => ({ verifyType: 'blind_box', errorContent: '核销失败', errorSub: '活动已失效' }),
    },
    '//verify/verify_store_list': '选择门店',
  },
});
