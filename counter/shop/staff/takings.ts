/*
 * Sums and groups payments for the reports of shifts and days and for the tickets. The functions
 * keep no state and leave their input as it is, so they can be chained: first narrow a list by
 * kind, then group it, then sum it. Refunds are positive until actualTakings turns them negative,
 * so a sum over mixed kinds means little without it.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import type { PayWay } from './pay_ways';
import type { Payment } from './payments';

interface Sum {
  amount: number;
  count: number;
}

/**
 * The count is of payments, not of orders; use ordersOf where a split order must count once.
 */
export const sumOf = (payments: readonly { amount: number }[]): Sum => ({
  amount: payments.reduce((sum, { amount }) => sum + amount, 0),
  count: payments.length,
});

export const ofKind = (payments: readonly Payment[], kind: Payment['kind']) =>
  payments.filter((payment) => payment.kind === kind);

/**
 * Gives pairs of key and group in an array, so that callers can map over them directly.
 */
export const groupsOf = <K, One = Payment>(payments: readonly One[], keyOf: (payment: One) => K) => [
  ...ListExt.groupBy(payments, keyOf),
];

/** Who gets money back takes it out of the way in which he gets it. */
export const actualTakings = (payments: readonly Payment[]) =>
  payments
    .filter(({ kind }) => kind !== 'recharge')
    .map((payment) => (payment.kind === 'refund' ? { ...payment, amount: -payment.amount } : payment));

/**
 * Only sales make an order here, so a refund or a recharge never adds to the number of orders.
 */
export const ordersOf = (payments: readonly Payment[]) =>
  groupsOf(ofKind(payments, 'sale'), ({ orderId }) => orderId).map(([, order]) => order);

/** The payments by way. Orders paid in several ways come once more at the end, and belong to no total. */
export function byWay(payments: readonly Payment[]): Array<readonly [PayWay, Payment[]]> {
  // Needs two sales of one order in the list, so a list of refunds alone gets no combined entry.
  const combined = ordersOf(payments).filter((order) => order.length > 1);
  const ways = groupsOf<PayWay>(payments, ({ way }) => way);
  return combined.length > 0 ? [...ways, ['combine', combined.flat()]] : ways;
}

/** The kinds of marked payment. */
export const byMark = (payments: readonly Payment[]) =>
  groupsOf(
    payments.filter(({ mark }) => mark),
    ({ mark }) => mark,
  ).map(([name, marked]) => ({ name, ...sumOf(marked) }));

export function promotionsOf(payments: readonly Payment[]) {
  // The promotion is on the first payment of an order only, so the count is one of orders.
  const reduced = payments.filter(({ promotion }) => promotion);
  return groupsOf(reduced, ({ promotion }) => promotion?.name).map(([name, group]) => ({
    name,
    amount: group.reduce((sum, { promotion }) => sum + (promotion?.amount ?? 0), 0),
    count: group.length,
  }));
}

/**
 * Percentages are whole hundredths of a percent: 1 of 3 gives 3333, which is 33.33 %. An empty
 * whole gives 0 instead of a division by zero.
 */
const hundredths = (part: number, whole: number) => (whole === 0 ? 0 : Math.round((part / whole) * 10_000));

/** What was paid with a coupon, or only verified. */
type CouponUse = Pick<Payment, 'amount' | 'coupon'>;

/**
 * The promotion is the face value that wasn't paid. A coupon worth 10000 and paid with 8000 has a
 * promotion of 2000 and a percent of 2000, which is 20 %.
 */
function couponSum(payments: readonly CouponUse[]) {
  const paid = sumOf(payments);
  const faceValue = payments.reduce((sum, { coupon }) => sum + (coupon?.faceValue ?? 0), 0);
  const promotion = faceValue - paid.amount;
  return {
    count: paid.count,
    faceValue,
    paid: paid.amount,
    promotion,
    percent: hundredths(promotion, faceValue),
  };
}

/** The coupons of other platforms: all together, and by channel. */
export function couponsOf(payments: readonly CouponUse[]) {
  const coupons = payments.filter(({ coupon }) => coupon);
  const channels = groupsOf(coupons, ({ coupon }) => coupon?.channel);
  return {
    total: couponSum(coupons),
    channels: channels.map(([name, group]) => ({ name, ...couponSum(group) })),
  };
}

export function membersOf(payments: readonly Payment[]) {
  // The first payment can speak for its order, as all payments of an order have the same ofMember.
  const orders = ordersOf(payments);
  const count = orders.filter(([first]) => first?.ofMember).length;
  return {
    count,
    joined: payments.filter(({ joined }) => joined).length,
    percent: hundredths(count, orders.length),
  };
}
