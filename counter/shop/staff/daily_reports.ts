/*
 * Answers the server calls for a day's figures, either of a calendar date or of the running
 * business day. Each report first picks its payments by time and then hands that one list to
 * sectionsOf, so both kinds get the same sections from the same rules. The sums come from the
 * takings helpers and are worked out anew on each call. Vouchers verified by hand are no payments,
 * so they are picked separately with a matching time test.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { setting } from '../../host/settings';
import { dateText, serverApis } from '../shop';
import { verifications } from '../verify/vouchers';
import { type BusinessDay, closeBusinessDay, runningBusinessDay } from './business_days';
import { payWays } from './pay_ways';
import { allPayments, type Payment } from './payments';
import { couponModel } from './shift_reports';
import { isWithin } from './shifts';
import * as takings from './takings';

/**
 * The choice is told to the client and decides nothing else here: the handlers below answer for
 * both kinds of report whatever is set.
 */
const reportType = setting({
  name: 'dailyReportType',
  title: '日结方式',
  initial: 1,
  choices: [
    [0, '自然日报表'],
    [1, '营业日报表'],
  ],
});

/** What was paid on a date, as "2026-05-01". */
export const paymentsOfDate = (date: string) => allPayments().filter(({ at }) => dateText(at) === date);

/**
 * A payment at the very moment of opening counts, one at the moment of closing doesn't, so two
 * adjoining days can't both have it.
 */
export const paymentsOfBusinessDay = (day: BusinessDay) =>
  allPayments().filter(({ at }) => isWithin(day, at));

/** An order that a delivery platform has collected for is its own. */
function channelOf({ mark, isOnline }: Payment) {
  // The mark goes first: a payment with it belongs to the platform even when its order is an
  // online one.
  if (mark === '外卖平台代收') return '外卖平台';
  return isOnline ? '网店' : '门店渠道';
}

/**
 * Counts orders by their sales, so an order paid in two parts counts once. Sales of 1000 and 2000
 * for one order and 3000 for another give a count of 2 and a unit price of 3000.
 */
function orderSection(paid: readonly Payment[]) {
  const sold = takings.sumOf(takings.ofKind(paid, 'sale'));
  const orders = takings.ordersOf(paid);
  // Without orders the divisor is 1, which makes the unit price 0 instead of NaN, and both times
  // are undefined. The times are those of the first and the last group, so they rely on the
  // payments coming in order of time.
  return {
    count: orders.length,
    amount_cent: sold.amount,
    unit_price_cent: Math.round(sold.amount / Math.max(1, orders.length)),
    refund_count: takings.ofKind(paid, 'refund').length,
    stored_count: takings.ofKind(paid, 'recharge').length,
    first_order_time: orders[0]?.[0]?.at,
    last_order_time: orders[orders.length - 1]?.[0]?.at,
  };
}

function revenueSection(paid: readonly Payment[]) {
  // Taken from the order section so that both sections show the same sales. Here sale_count counts
  // orders, but the other counts are of payments: an order of 5000 paid in two parts with 1000
  // given back has a sale_count of 1, an actual_amount of 4000 and an actual_count of 3.
  const { count, amount_cent, unit_price_cent } = orderSection(paid);
  const actual = takings.sumOf(takings.actualTakings(paid));
  const refunded = takings.sumOf(takings.ofKind(paid, 'refund'));
  const stored = takings.sumOf(takings.ofKind(paid, 'recharge'));
  return {
    sale_amount: amount_cent,
    sale_count: count,
    unit_price_cent,
    actual_amount: actual.amount,
    actual_count: actual.count,
    refund_amount: refunded.amount,
    refund_count: refunded.count,
    stored_amount: stored.amount,
    stored_count: stored.count,
  };
}

function receiveSection(paid: readonly Payment[]) {
  // Stored value that was topped up stays in, so this total can be higher than the sales.
  const received = paid.filter(({ kind }) => kind !== 'refund');
  const total = takings.sumOf(received);
  // The total is summed from the payments and not from the list, because byWay repeats combined
  // orders. One order paid with 3000 in cash and 2000 by wx lists 3000, 2000 and a combined 5000,
  // while the total is 5000.
  return {
    receive_amount_cent_total: total.amount,
    receive_count_total: total.count,
    receive_type_list: takings.byWay(received).map(([way, group]) => ({
      receive_type_desc: payWays[way].name,
      icon_url: payWays[way].iconUrl,
      receive_amount_cent: takings.sumOf(group).amount,
      receive_count: group.length,
      mark_pay_detail: takings.byMark(group).map(({ name, ...sum }) => ({ desc: name, ...sum })),
    })),
  };
}

function discountSection(paid: readonly Payment[]) {
  // A promotion hangs on the first payment of its order alone, so split payment doesn't count it
  // twice.
  const promotions = takings.promotionsOf(paid);
  return {
    discount_amount_cent_total: promotions.reduce((sum, { amount }) => sum + amount, 0),
    discount_count_total: promotions.reduce((sum, { count }) => sum + count, 0),
    discount_type_list: promotions.map(({ name, amount, count }) => ({
      discount_type_desc: name,
      discount_amount_cent: amount,
      discount_count_total: count,
    })),
  };
}

/** Its figures are texts. */
const channelSection = (paid: readonly Payment[]) => ({
  summary_detail_list: takings.groupsOf(takings.ofKind(paid, 'sale'), channelOf).map(([name, group]) => ({
    name,
    amount: String(takings.sumOf(group).amount),
    count: String(takings.ordersOf(group).length),
  })),
});

/**
 * The caller must give an isThen for the same period as the payments, or the coupon figures would
 * mix two periods.
 */
function sectionsOf(paid: readonly Payment[], isThen: (at: number) => boolean) {
  const members = takings.membersOf(paid);
  const coupons = couponModel(
    paid,
    verifications.rows.filter(({ at }) => isThen(at)),
  );
  return {
    daily_report_order_d_t_o: orderSection(paid),
    daily_report_revenue_d_t_o: revenueSection(paid),
    daily_report_receive_d_t_o: receiveSection(paid),
    daily_report_discount_d_t_o: discountSection(paid),
    daily_report_member_d_t_o: { member_count: members.joined, member_pay_percent: members.percent },
    daily_report_platform_coupon_d_t_o: MapExt.camelToSnakeCase(coupons),
  };
}

export default serverApis({
  'korvex.retail.trademanager.query.querydailyreportsubshopswitch/1.0.0': () => ({
    current_report_type: reportType.value,
  }),

  'korvex.retail.trademanager.query.querydailyreportdetail/2.0.0': ({ date_str = dateText(Date.now()) }) => {
    const paid = paymentsOfDate(date_str);
    const sections = sectionsOf(paid, (at) => dateText(at) === date_str);
    // The online summary is added outside sectionsOf because the two reports name its key
    // differently, with "_d_t_o" here and "_dto" for the business day.
    return { ...sections, daily_report_online_summary_d_t_o: channelSection(paid) };
  },

  'korvex.retail.trademanager.create.bizdailyreport/1.0.0': () => {
    // One day object serves the payments, the vouchers and the head. The end time is that of the
    // request, since the day still runs; closing it is left to the confirm call.
    const day = runningBusinessDay();
    const paid = paymentsOfBusinessDay(day);
    return {
      ...sectionsOf(paid, (at) => isWithin(day, at)),
      daily_report_online_summary_dto: channelSection(paid),
      start_time: day.openedAt,
      end_time: Date.now(),
      biz_bill_no: day.billNo,
    };
  },

  'korvex.retail.trademanager.update.bizdailyreportconfirm/1.0.0': ({ biz_bill_no = null }) =>
    closeBusinessDay(biz_bill_no),
});
