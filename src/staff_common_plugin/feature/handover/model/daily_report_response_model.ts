/*
 * Describes the daily report as the server sends it, split into sections for receipts, orders,
 * discounts, revenue, online channels, members and coupons. Two models share these sections: one
 * for the standard report and one for the business day, which can be converted to the first so
 * that later code handles a single type. Models name each other through arrow functions, which are
 * looked up only when called; this lets a coupon total hold a list of its own type.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { int, listOf, type ModelType, model, modelOf, snakeKeys, text } from '@/toolkit/model';
import { DetailItem } from './detail_item';

/** One way of payment. */
export class ReceiveTypeList extends model(
  'ReceiveTypeList',
  snakeKeys({
    receiveCount: int,
    receiveTypeDesc: text,
    receiveAmountCent: int,
    iconUrl: text,
    markPayDetail: listOf(() => DetailItem),
  }),
) {}

/**
 * The list falls back to an empty one, so it can be looped over without a check. The totals are
 * fields of their own and are not added up from the list.
 */
export class DailyReportReceiveDTO extends model(
  'DailyReportReceiveDTO',
  snakeKeys({
    receiveTypeList: listOf(() => ReceiveTypeList).or([]),
    receiveAmountCentTotal: int,
    receiveCountTotal: int,
  }),
) {}

/**
 * Times and amounts stay as the numbers that were sent; only the two getters turn times into text.
 */
export class DailyReportOrderDTO extends model(
  'DailyReportOrderDTO',
  snakeKeys({
    count: int,
    /** Exchanges. */
    returnCount: int,
    unitPriceCent: int,
    onAccountCount: int,
    firstOrderTime: int,
    refundCount: int,
    storedCount: int,
    amountCent: int,
    onAccountAmountCent: int,
    lastOrderTime: int,
  }),
) {
  /**
   * If the formatter gives null or undefined, the text is empty, so a view can show it as it is.
   */
  get displayFirstOrderTime() {
    return DateFormatUtils.toDateAndTime(this.firstOrderTime) ?? '';
  }

  get displayLastOrderTime() {
    return DateFormatUtils.toDateAndTime(this.lastOrderTime) ?? '';
  }
}

/**
 * One kind of discount. A discountAmountCent of 1250 is 12.50 yuan.
 */
export class DiscountTypeList extends model(
  'DiscountTypeList',
  snakeKeys({ discountAmountCent: int, discountTypeDesc: text, discountCountTotal: int }),
) {}

/**
 * As with the payments, a missing list becomes an empty one and the totals stand apart from it.
 */
export class DailyReportDiscountDTO extends model(
  'DailyReportDiscountDTO',
  snakeKeys({
    discountAmountCentTotal: int,
    discountCountTotal: int,
    discountTypeList: listOf(() => DiscountTypeList).or([]),
  }),
) {}

/**
 * Sales, actual takings, refunds and stored value each have an amount and a count. None is worked
 * out from the others here.
 */
export class DailyReportRevenueDTO extends model(
  'DailyReportRevenueDTO',
  snakeKeys({
    saleAmount: int,
    saleCount: int,
    unitPriceCent: int,
    actualAmount: int,
    actualCount: int,
    refundAmount: int,
    refundCount: int,
    storedAmount: int,
    storedCount: int,
  }),
) {}

/** One sales channel; the server sends its figures as texts. */
export class SummaryDetail extends model('SummaryDetail', {
  type: text,
  count: text,
  amount: text,
  name: text,
}) {}

/**
 * Unlike the lists of payments and discounts, this one has no empty list to fall back on.
 */
export class DailyReportOnlineSummaryDTO extends model(
  'DailyReportOnlineSummaryDTO',
  snakeKeys({ summaryDetailList: listOf(() => SummaryDetail) }),
) {}

export class DailyReportMemberDTO extends model(
  'DailyReportMemberDTO',
  snakeKeys({ memberCount: int, memberPayPercent: int }),
) {}

/** Coupons of other platforms: the total, or one channel of it. */
export class DailyReportCouponDTO extends model(
  'DailyReportCouponDTO',
  snakeKeys({
    channelName: text,
    couponVerifyCount: int,
    couponAmount: int,
    couponPayAmount: int,
    couponPromotionAmount: int,
    discountPercent: int,
    platformCouponVerifyDetailList: listOf((): ModelType<DailyReportCouponDTO> => DailyReportCouponDTO),
  }),
) {}

/**
 * Kept as a plain object so that both reports can be built from it. A field added here appears in
 * both, and the conversion between them relies on their having the same property names.
 */
const sections = snakeKeys({
  dailyReportReceiveDTO: modelOf(() => DailyReportReceiveDTO),
  dailyReportOrderDTO: modelOf(() => DailyReportOrderDTO),
  dailyReportDiscountDTO: modelOf(() => DailyReportDiscountDTO),
  dailyReportRevenueDTO: modelOf(() => DailyReportRevenueDTO),
  dailyReportOnlineSummaryDTO: modelOf(() => DailyReportOnlineSummaryDTO),
  dailyReportMemberDTO: modelOf(() => DailyReportMemberDTO),
  dailyReportPlatformCouponDTO: modelOf(() => DailyReportCouponDTO),
  startTime: int,
  endTime: int,
  /** The bill of a business day; its confirmation and its print name it. */
  bizBillNo: text,
});

/** One day of the shop. Amounts are in fen, times in milliseconds, percentages in hundredths. */
export class DailyReportResponseModel extends model('DailyReportResponseModel', sections) {}

/** The same for a business day. The server names one section differently there. */
export class BusinessDailyReportResponseModel extends model('BusinessDailyReportResponseModel', {
  ...sections,
  dailyReportOnlineSummaryDTO: sections.dailyReportOnlineSummaryDTO.key('daily_report_online_summary_dto'),
}) {
  /**
   * Hands this report over as the fields of the new one. That works because the two differ only in
   * the key from which the online summary is read, not in the name of the property.
   */
  convertToDailyReportResponseModel() {
    return new DailyReportResponseModel(this);
  }
}
