/*
 * Turns the server's reply for a day into rows of titles and texts that the page can show as they
 * are. `generateDayReport` hands each section of the reply to a builder of its own and keeps no
 * state. A missing section mostly gives null or no entry, but the order rows stay and show dashes.
 * Headline amounts become yuan texts, while the amounts in `details` remain numbers in fen.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type {
  DailyReportDiscountDTO,
  DailyReportMemberDTO,
  DailyReportOrderDTO,
  DailyReportReceiveDTO,
  DailyReportResponseModel,
  DailyReportRevenueDTO,
  ReceiveTypeList,
  SummaryDetail,
} from '@/staff_common_plugin/feature/handover/model/daily_report_response_model';
import { generateCouponItems } from '../../../common/widget/coupon_items';
import type { DayReportChildItem, DayReportDetailItem } from '../../../common/widget/day_report_item';

/** The figures of a day as its page shows them. What the server left out is null. */
export interface DayReport {
  /**
   * Never null: without an orders section the rows are there with "-" as their values.
   */
  orderItems: DayReportChildItem[];
  revenueItems: DayReportChildItem[] | null;
  couponItems: DayReportChildItem[] | null;
  /**
   * Holds the receipts, then the discounts, each only if its section was sent; so it may be empty.
   */
  summaryItems: DayReportChildItem[];
  /**
   * Null without a channel section, but empty when the section came without a list.
   */
  onlineSummaryItems: DayReportChildItem[] | null;
  memberItems: DayReportChildItem[] | null;
}

/**
 * `isWangShop` affects the order rows only; 0 adds those of the counter.
 */
export function generateDayReport(response: DailyReportResponseModel, isWangShop: number): DayReport {
  const { dailyReportReceiveDTO: received, dailyReportDiscountDTO: discounts } = response;
  const { dailyReportRevenueDTO: revenue, dailyReportMemberDTO: members } = response;
  const { dailyReportPlatformCouponDTO: coupons, dailyReportOnlineSummaryDTO: channels } = response;
  return {
    orderItems: orderItems(response.dailyReportOrderDTO, isWangShop),
    revenueItems: revenue && revenueItems(revenue),
    couponItems: coupons && generateCouponItems(coupons),
    summaryItems: [
      ...(received ? [receivedItem(received)] : []),
      ...(discounts ? [discountItem(discounts)] : []),
    ],
    onlineSummaryItems: channels && (channels.summaryDetailList ?? []).map(channelItem),
    memberItems: members && memberItems(members),
  };
}

/**
 * 1250 fen give "12.50". An amount missing from a section that was sent comes out as "0.00", so a
 * builder that wants a dash has to test for null itself.
 */
const yuan = AmountUtils.toYuanByFen;
/**
 * Without an orders section the time is undefined, which is made null for the formatter; a time
 * that it can't give becomes "-".
 */
const time = (at: number | null | undefined) => DateFormatUtils.toTodayTime(at ?? null) ?? '-';

function orderItems(orders: DailyReportOrderDTO | null, isWangShop: number): DayReportChildItem[] {
  // Tells two gaps apart: no section at all gives "-", a section without this count gives "0".
  const count = (of: (section: DailyReportOrderDTO) => number | null) =>
    orders ? String(of(orders) ?? 0) : '-';
  // Built in any case, but put among the rows only where `isWangShop` is 0.
  const atTheCounter = [
    { title: '挂账金额（元）', value: orders ? yuan(orders.onAccountAmountCent) : '-' },
    { title: '挂账笔数', value: count(({ onAccountCount }) => onAccountCount) },
    { title: '换货笔数', value: count(({ returnCount }) => returnCount) },
  ];
  return [
    { title: '订单笔数', value: count((section) => section.count) },
    { title: '退款笔数', value: count(({ refundCount }) => refundCount) },
    { title: '储值笔数', value: count(({ storedCount }) => storedCount) },
    ...(isWangShop === 0 ? atTheCounter : []),
    { title: '首单时间', value: time(orders?.firstOrderTime), valueType: 2 },
    { title: '尾单时间', value: time(orders?.lastOrderTime), valueType: 2 },
  ];
}

const revenueItems = (revenue: DailyReportRevenueDTO): DayReportChildItem[] => [
  { title: '销售金额（元）', value: yuan(revenue.saleAmount) },
  { title: '营业收入（元）', value: yuan(revenue.actualAmount) },
  { title: '退款金额（元）', value: yuan(revenue.refundAmount) },
  { title: '储值充值金额（元）', value: yuan(revenue.storedAmount) },
  { title: '笔单价（元/笔）', value: yuan(revenue.unitPriceCent) },
];

/**
 * A way of payment is left out only if its count and its amount are both exactly 0. One with a
 * null count and an amount of 0 passes the filter, and `wayOf` then shows it with 0.
 */
const receivedItem = (received: DailyReportReceiveDTO): DayReportChildItem => ({
  title: '收款金额（元）',
  value: yuan(received.receiveAmountCentTotal),
  count: received.receiveCountTotal ?? 0,
  showCount: true,
  itemName: '收款金额明细',
  details: received.receiveTypeList
    .filter(({ receiveCount, receiveAmountCent }) => receiveCount !== 0 || receiveAmountCent !== 0)
    .map(wayOf),
});

/**
 * `payDetails` stays undefined for a way that has no `markPayDetail`; missing names and amounts
 * within it become empty text and 0.
 */
const wayOf = (way: ReceiveTypeList): DayReportDetailItem => ({
  iconUrl: way.iconUrl ?? '',
  name: way.receiveTypeDesc ?? '',
  amount: way.receiveAmountCent ?? 0,
  count: way.receiveCount ?? 0,
  payDetails: way.markPayDetail?.map(({ desc, amount }) => ({ name: desc ?? '', amount: amount ?? 0 })),
});

/**
 * Unlike the receipts, a missing total is shown as "-" and not as "0.00", hence the test for null
 * before `yuan`.
 */
const discountItem = (discounts: DailyReportDiscountDTO): DayReportChildItem => ({
  title: '优惠金额（元）',
  value: discounts.discountAmountCentTotal === null ? '-' : yuan(discounts.discountAmountCentTotal),
  itemName: '优惠金额明细',
  details: discounts.discountTypeList.map((kind) => ({
    iconUrl: '',
    name: kind.discountTypeDesc ?? '',
    amount: kind.discountAmountCent ?? 0,
    count: kind.discountCountTotal ?? 0,
  })),
});

const SHOP_TIP = '含门店POS+自助结账+扫码点单+美团+淘宝闪购的数据';

/** The server sends the figures of a channel as texts. */
function channelItem({ name, amount, count }: SummaryDetail): DayReportChildItem {
  // Accepts an optional minus and digits only: "1999" gives 1999, while "19.99" or "很多" gives null
  // instead of NaN.
  const integer = (text: string | null) => (text && /^-?\d+$/.test(text) ? Number(text) : null);
  const fen = integer(amount);
  // An amount that can't be read shows "-", but a count that can't be read shows 0. With the name
  // 外卖 and the amount "1999" the row reads "外卖(元)" and "19.99".
  return {
    title: name ? `${name}(元)` : '-',
    value: fen === null ? '-' : yuan(fen),
    count: integer(count) ?? 0,
    showCount: true,
    tip: name === '门店渠道' ? SHOP_TIP : undefined,
  };
}

/**
 * The percentage comes in hundredths of a percent, so the conversion from fen fits it as well: 5
 * gives "0.05%".
 */
const memberItems = (members: DailyReportMemberDTO): DayReportChildItem[] => [
  { title: '注册会员数（人）', value: String(members.memberCount ?? 0) },
  { title: '支付订单占比', value: `${yuan(members.memberPayPercent)}%` },
];
