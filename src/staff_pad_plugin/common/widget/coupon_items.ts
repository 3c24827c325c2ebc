import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import type { DayReportChildItem } from './day_report_item';
import type { VerifyDetailItem } from './verify_detail_pop_view';

const yuan = AmountUtils.toYuanByFen;

/** The figures of all coupons of other platforms, as shifts and days show them. */
export const generateCouponItems = (coupons: Omit<VerifyDetailItem, 'channelName'>): DayReportChildItem[] => [
  { title: '券核销数量', value: String(coupons.couponVerifyCount ?? 0) },
  { title: '券面额(元)', value: yuan(coupons.couponAmount) },
  { title: '券支付金额(元)', value: yuan(coupons.couponPayAmount) },
  { title: '券优惠金额(元)', value: yuan(coupons.couponPromotionAmount) },
  { title: '折扣率', value: `${yuan(coupons.discountPercent)}%` },
];
