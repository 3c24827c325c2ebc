import { menuGroup } from './pages';

export default menuGroup({
  title: '核销',
  order: 50,
  pages: {
    '//verify/verify_home': '核销首页',
    '//verify/verify_scan': '扫码核销',
    '//verify/verify_coupons': '核销优惠券',
    '//verify/verify_coupons_detail': '优惠券详情',
    '//verify/verify_coupon_result': '核销结果',
    '//verify/verify_gift_card': '核销礼品卡',
    '//verify/verify_card_item_confirm': '确认次卡核销',
    '//verify/verify_card_item_detail': '次卡核销详情',
    '//verify/verify_third_coupon': '核销三方券',
    '//verify/third_party_verify_detail': '三方核销详情',
    '//verify/verify_tik_tok': '核销团购券',
    '//verify/verify_tik_tok_success': '团购券核销成功',
    '//verify/verify_tik_tok_error': '团购券核销失败',
    '//verify/verify_erro': '无法核销',
    '//verify/verify_store_list': '选择门店',
  },
});
