import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { int, listOf, type ModelType, model, modelOf, text } from '@/toolkit/model';
import { DetailItem } from './detail_item';

/** One way of payment. */
export class ReceiveTypeList extends model('ReceiveTypeList', {
  receiveCount: int.key('receive_count'),
  receiveTypeDesc: text.key('receive_type_desc'),
  receiveAmountCent: int.key('receive_amount_cent'),
  iconUrl: text.key('icon_url'),
  markPayDetail: listOf(() => DetailItem).key('mark_pay_detail'),
}) {}

export class DailyReportReceiveDTO extends model('DailyReportReceiveDTO', {
  receiveTypeList: listOf(() => ReceiveTypeList).key('receive_type_list').required,
  receiveAmountCentTotal: int.key('receive_amount_cent_total'),
  receiveCountTotal: int.key('receive_count_total'),
}) {}

export class DailyReportOrderDTO extends model('DailyReportOrderDTO', {
  count: int,
  /** Exchanges. */
  returnCount: int.key('return_count'),
  unitPriceCent: int.key('unit_price_cent'),
  onAccountCount: int.key('on_account_count'),
  firstOrderTime: int.key('first_order_time'),
  refundCount: int.key('refund_count'),
  storedCount: int.key('stored_count'),
  amountCent: int.key('amount_cent'),
  onAccountAmountCent: int.key('on_account_amount_cent'),
  lastOrderTime: int.key('last_order_time'),
}) {
  get displayFirstOrderTime() {
    return DateFormatUtils.toDateAndTime(this.firstOrderTime) ?? '';
  }

  get displayLastOrderTime() {
    return DateFormatUtils.toDateAndTime(this.lastOrderTime) ?? '';
  }
}

export class DiscountTypeList extends model('DiscountTypeList', {
  discountAmountCent: int.key('discount_amount_cent'),
  discountTypeDesc: text.key('discount_type_desc'),
  discountCountTotal: int.key('discount_count_total'),
}) {}

export class DailyReportDiscountDTO extends model('DailyReportDiscountDTO', {
  discountAmountCentTotal: int.key('discount_amount_cent_total'),
  discountCountTotal: int.key('discount_count_total'),
  discountTypeList: listOf(() => DiscountTypeList).key('discount_type_list').required,
}) {}

export class DailyReportRevenueDTO extends model('DailyReportRevenueDTO', {
  saleAmount: int.key('sale_amount'),
  saleCount: int.key('sale_count'),
  unitPriceCent: int.key('unit_price_cent'),
  actualAmount: int.key('actual_amount'),
  actualCount: int.key('actual_count'),
  refundAmount: int.key('refund_amount'),
  refundCount: int.key('refund_count'),
  storedAmount: int.key('stored_amount'),
  storedCount: int.key('stored_count'),
}) {}

/** One sales channel; the server sends its figures as texts. */
export class SummaryDetail extends model('SummaryDetail', {
  type: text,
  count: text,
  amount: text,
  name: text,
}) {}

export class DailyReportOnlineSummaryDTO extends model('DailyReportOnlineSummaryDTO', {
  summaryDetailList: listOf(() => SummaryDetail).key('summary_detail_list'),
}) {}

export class DailyReportMemberDTO extends model('DailyReportMemberDTO', {
  memberCount: int.key('member_count'),
  memberPayPercent: int.key('member_pay_percent'),
}) {}

/** Coupons of other platforms: the total, or one channel of it. */
export class DailyReportCouponDTO extends model('DailyReportCouponDTO', {
  channelName: text.key('channel_name'),
  couponVerifyCount: int.key('coupon_verify_count'),
  couponAmount: int.key('coupon_amount'),
  couponPayAmount: int.key('coupon_pay_amount'),
  couponPromotionAmount: int.key('coupon_promotion_amount'),
  discountPercent: int.key('discount_percent'),
  platformCouponVerifyDetailList: listOf((): ModelType<DailyReportCouponDTO> => DailyReportCouponDTO).key(
    'platform_coupon_verify_detail_list',
  ),
}) {}

const sections = {
  dailyReportReceiveDTO: modelOf(() => DailyReportReceiveDTO).key('daily_report_receive_d_t_o'),
  dailyReportOrderDTO: modelOf(() => DailyReportOrderDTO).key('daily_report_order_d_t_o'),
  dailyReportDiscountDTO: modelOf(() => DailyReportDiscountDTO).key('daily_report_discount_d_t_o'),
  dailyReportRevenueDTO: modelOf(() => DailyReportRevenueDTO).key('daily_report_revenue_d_t_o'),
  dailyReportOnlineSummaryDTO: modelOf(() => DailyReportOnlineSummaryDTO).key(
    'daily_report_online_summary_d_t_o',
  ),
  dailyReportMemberDTO: modelOf(() => DailyReportMemberDTO).key('daily_report_member_d_t_o'),
  dailyReportPlatformCouponDTO: modelOf(() => DailyReportCouponDTO).key('daily_report_platform_coupon_d_t_o'),
  startTime: int.key('start_time'),
  endTime: int.key('end_time'),
  /** The bill of a business day; its confirmation and its print name it. */
  bizBillNo: text.key('biz_bill_no'),
};

/** One day of the shop. Amounts are in fen, times in milliseconds, percentages in hundredths. */
export class DailyReportResponseModel extends model('DailyReportResponseModel', sections) {}

/** The same for a business day. The server names one section differently there. */
export class BusinessDailyReportResponseModel extends model('BusinessDailyReportResponseModel', {
  ...sections,
  dailyReportOnlineSummaryDTO: sections.dailyReportOnlineSummaryDTO.key('daily_report_online_summary_dto'),
}) {
  convertToDailyReportResponseModel() {
    return new DailyReportResponseModel(this);
  }
}
