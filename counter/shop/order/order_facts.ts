import { members } from '../member/members';
import { payWays } from '../staff/pay_ways';
import type { Order, OrderPayment } from './orders';

/** The states of an order, as the server numbers and calls them. */
export const ORDER_STATE = {
  toPay: { code: 3, name: '待付款' },
  underWay: { code: 5, name: '进行中' },
  success: { code: 100, name: '交易成功' },
  closed: { code: 99, name: '交易关闭' },
} as const;

/** Closed is also what came back whole. */
export function stateOf({ closedAt, lines, payments, fulfilments }: Order) {
  if (closedAt || lines.every(({ returned, quantity }) => returned?.quantity === quantity))
    return ORDER_STATE.closed;
  if (payments.length === 0) return ORDER_STATE.toPay;
  return fulfilments.some(({ doneAt }) => doneAt === null) ? ORDER_STATE.underWay : ORDER_STATE.success;
}

/** Nobody stands at the counter for what the online shop sells. */
export const saleWayOf = ({ clerkId }: Order) =>
  clerkId === null ? { code: 0, name: '小程序' } : { code: 1, name: '门店' };

const BUY_WAYS: Partial<Record<OrderPayment['way'], number>> = {
  wx: 600001,
  ali: 600002,
  prePaidCard: 600007,
  cash: 201,
  symbol: 600004,
};
const COMBINED = 202;

const paidBy = ({ payments }: Order) => [
  ...new Set(payments.filter(({ kind }) => kind === 'sale').map(({ way }) => way)),
];

export function buyWayOf(order: Order): number | null {
  const [way, ...others] = paidBy(order);
  if (others.length > 0) return COMBINED;
  return (way && BUY_WAYS[way]) ?? null;
}

export const payWayNames = (order: Order) => paidBy(order).map((way) => payWays[way].name);

/** 1 is fetched, 2 is brought; null for what is taken along. */
export function expressTypeOf({ fulfilments: [first] }: Order) {
  if (first?.way === 'pickup') return 1;
  return first?.way === 'delivery' ? 2 : null;
}

/** Null for who is no member. */
export const buyerOf = ({ memberId }: Order) => (memberId === null ? null : members.get(memberId));

/** "陈*", "138****8000" */
export const maskedName = (name: string) => `${name.slice(0, 1)}*`;
export const maskedPhone = (phone: string) => phone.replace(/^(\d{3})\d+(\d{4})$/, '$1****$2');
