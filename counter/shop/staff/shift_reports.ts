/*
 * Builds the report of one shift and the list of a clerk's closed shifts. For a report, reportOf
 * gathers the payments with the shift's id and the vouchers that its clerk verified meanwhile, and
 * the model functions turn them into the nested shape that the client reads. The sums come from
 * the takings helpers, and no result is kept. Asking without an id goes through openShift, which
 * may begin a shift.
 */
import { setting } from '../../host/settings';
import { currentStore } from '../organisation/stores';
import { serverApis } from '../shop';
import { couponsIn } from '../verify/platform_coupons';
import { type Verification, verifications } from '../verify/vouchers';
import { payWays } from './pay_ways';
import { allPayments, type Payment } from './payments';
import { clerkOf, isWithin, openShift, type Shift, shifts } from './shifts';
import * as takings from './takings';

/**
 * Read on every request: it decides how waysModel lays out cards and is sent along as showDetail,
 * so both always match.
 */
const splitsBonus = setting({ name: 'splitsBonus', title: '拆分本金与赠金', initial: false });

/**
 * Goes by the shift id on the payment and not by time, so shifts that overlap don't take each
 * other's payments.
 */
export const paymentsOf = (shift: Shift) => allPayments().filter(({ shiftId }) => shiftId === shift.id);

/**
 * The details name marked payments only; those without a mark are in the sum but in no detail.
 */
const item = (way: keyof typeof payWays, paid: readonly Payment[], suffix = '') => ({
  ...takings.sumOf(paid),
  iconUrl: payWays[way].iconUrl,
  desc: payWays[way].name + suffix,
  details: takings.byMark(paid).map(({ name, amount, count }) => ({ desc: name, amount, count })),
});

/** A gift card or stored value as principal and bonus. */
function split(way: 'giftCard' | 'prePaidCard', paid: readonly Payment[], noun: string) {
  // The key of stored value drops "Card": it becomes "prePaidPrincipalPay", beside
  // "giftCardPrincipalPay".
  const stem = way === 'giftCard' ? 'giftCard' : 'prePaid';
  // Works on copies and keeps every payment, so principal and bonus each have the full count and
  // only the amounts are divided.
  const part = (amountOf: (payment: Payment) => number) =>
    paid.map((payment) => ({ ...payment, amount: amountOf(payment) }));
  // The bonus is positive even where a refund has been turned negative, so it takes the sign of
  // the amount. With a bonus of 800, a sale of 5000 splits into 4200 and 800, and a refund of
  // -5000 into -4200 and -800; both add up to the whole again.
  return {
    [`${stem}Principal${noun}`]: item(
      way,
      part(({ amount, bonus = 0 }) => amount - Math.sign(amount) * bonus),
      '（本金）',
    ),
    [`${stem}Gift${noun}`]: item(
      way,
      part(({ amount, bonus = 0 }) => Math.sign(amount) * bonus),
      '（赠金）',
    ),
  };
}

/** What was paid, and each way under its key, such as "cashPay". */
function waysModel(paid: readonly Payment[], noun: 'Pay' | 'Refund' | 'Recharge') {
  const ways = takings
    .byWay(paid)
    .map(([way, group]) =>
      splitsBonus.value && (way === 'giftCard' || way === 'prePaidCard')
        ? split(way, group, noun)
        : { [way + noun]: item(way, group) },
    );
  // The total is summed from the payments, as the ways may include a combined entry that repeats
  // some. An empty list leaves just an amount and a count of 0.
  return Object.assign({ ...takings.sumOf(paid) }, ...ways);
}

function salesModel(paid: readonly Payment[]) {
  const promotions = takings.promotionsOf(paid);
  // Sales and actual takings share the noun "Pay" and so have the same keys, such as "cashPay";
  // refunds and recharges have their own.
  return {
    staffShiftWorkPayModel: waysModel(takings.ofKind(paid, 'sale'), 'Pay'),
    staffShiftWorkActualPayModel: waysModel(takings.actualTakings(paid), 'Pay'),
    staffShiftWorkRefundModel: waysModel(takings.ofKind(paid, 'refund'), 'Refund'),
    staffShiftRechargeModel: waysModel(takings.ofKind(paid, 'recharge'), 'Recharge'),
    staffShiftWorkPromotionModel: {
      promotionPrice: promotions.reduce((sum, { amount }) => sum + amount, 0),
      promotionTotalCount: promotions.reduce((sum, { count }) => sum + count, 0),
      promotionDetailModel: promotions.map(({ name, amount, count }) => ({
        promotionTypeDesc: name,
        promotionAmount: amount,
        promotionCount: count,
      })),
    },
    showDetail: splitsBonus.value,
  };
}

function cashModel(paid: readonly Payment[]) {
  // A refund counts by the way the money went back, so cash returned for an order paid otherwise
  // lowers the cash, too. Cash sales of 10000 and cash refunds of 3000 give a realCash of 7000.
  const cash = paid.filter(({ way }) => way === 'cash');
  return {
    totalCash: takings.sumOf(takings.ofKind(cash, 'sale')),
    realCash: takings.sumOf(takings.actualTakings(cash)),
    refundCash: takings.sumOf(takings.ofKind(cash, 'refund')),
  };
}

/** Of those that were paid with at the till, and those that a clerk has verified by hand. */
export function couponModel(paid: readonly Payment[], verified: readonly Verification[]) {
  // Both sorts go into one list so that they share one total and one set of channels. Payments
  // without a coupon are dropped by couponsOf; the vouchers must already be limited to the period.
  const { total, channels } = takings.couponsOf([...paid, ...couponsIn(verified)]);
  const figures = (sum: typeof total) => ({
    couponVerifyCount: sum.count,
    couponAmount: sum.faceValue,
    couponPayAmount: sum.paid,
    couponPromotionAmount: sum.promotion,
    discountPercent: sum.percent,
  });
  const platformCouponVerifyDetailList = channels.map((channel) => ({
    channelName: channel.name,
    ...figures(channel),
  }));
  return { ...figures(total), platformCouponVerifyDetailList };
}

function headOf(shift: Shift, paid: readonly Payment[]) {
  const { id, name, role, phone } = clerkOf(shift);
  // Serves both the report and the rows of the list. Ids go out as text because 19 digits are more
  // than a JavaScript number holds exactly. The totalSalePrice is what is left after refunds.
  return {
    staffRole: role,
    staffName: name,
    staffId: String(id),
    staffTel: phone,
    shopName: currentStore().name,
    shiftWorkDetailId: String(shift.id),
    startWorkTime: shift.openedAt,
    shiftWorkTime: shift.closedAt,
    currentTime: Date.now(),
    totalSalePrice: String(takings.sumOf(takings.actualTakings(paid)).amount),
  };
}

function reportOf(shift: Shift) {
  const paid = paymentsOf(shift);
  // Vouchers are matched by clerk and time, as shifts of different clerks can overlap.
  const verified = verifications.rows.filter(
    ({ at, clerkId }) => clerkId === shift.clerkId && isWithin(shift, at),
  );
  const orders = takings.ordersOf(paid);
  const members = takings.membersOf(paid);
  // A running shift has no end yet, so its duration in milliseconds goes up to now and grows with
  // each request.
  return {
    staffWorkDetailDTO: {
      ...headOf(shift, paid),
      workDurationTime: String((shift.closedAt ?? Date.now()) - shift.openedAt),
      firstOrderTime: orders[0]?.[0]?.at,
      lastOrderTime: orders[orders.length - 1]?.[0]?.at,
      count: orders.length,
    },
    receiptDetail: {
      orderCount: orders.length,
      staffShiftWorkSalesModel: salesModel(paid),
      staffShiftWorkCashModel: cashModel(paid),
      staffShiftWorkMemberModel: {
        memberOrderCount: members.count,
        newMemberNum: members.joined,
        memberOrderCountRatio: members.percent,
      },
      staffShiftPlatformCouponModel: couponModel(paid, verified),
    },
  };
}

export default serverApis({
  'korvex.retail.trademanager.shiftworkdetail/1.0.0/get': ({ shiftWorkId }) =>
    reportOf(shiftWorkId ? shifts.get(shiftWorkId) : openShift()),

  'korvex.retail.trademanager.staff.shiftworkrecord/1.0.0/list': (params) => {
    // The period is about when a shift was closed, with both ends included; a missing end leaves
    // that side open.
    const { pageNo, pageSize, ownerId, beginTime = 0, endTime = Number.POSITIVE_INFINITY } = params;
    // Running shifts are left out. Filtering makes a new array, so sorting it doesn't reorder the
    // kept shifts.
    const found = shifts.rows
      .filter(({ clerkId, closedAt }) => String(clerkId) === ownerId && closedAt !== null)
      .filter(({ closedAt }) => Number(closedAt) >= beginTime && Number(closedAt) <= endTime)
      .sort((a, b) => Number(b.closedAt) - Number(a.closedAt));
    // The count is of everything found, before the page is cut out: page 2 of 20 is the slice from
    // 20 to 40. Payments are gathered just for the shifts on that page.
    return {
      paginator: { pageSize, page: pageNo, totalCount: found.length },
      items: found
        .slice((pageNo - 1) * pageSize, pageNo * pageSize)
        .map((shift) => headOf(shift, paymentsOf(shift))),
    };
  },
});
