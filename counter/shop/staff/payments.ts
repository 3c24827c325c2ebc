import { dice, records } from '../shop';
import type { PayWay } from './pay_ways';
import { type Shift, shifts } from './shifts';

/** Money that a clerk took or gave back. All figures of shifts and days are sums of these; amounts in fen. */
export interface Payment {
  id: number;
  kind: 'sale' | 'refund' | 'recharge';
  shiftId: bigint;
  /** Several payments of one order are a combined payment. */
  orderId: number;
  at: number;
  way: Exclude<PayWay, 'combine'>;
  amount: number;
  /** The part of a gift card or stored value that the shop had given on top. */
  bonus?: number;
  /** What a marked payment was marked as. */
  mark?: string;
  /** What the order was reduced by, kept with its first payment. */
  promotion?: { name: string; amount: number };
  /** A coupon of another platform; its face value is more than it pays. */
  coupon?: { channel: string; faceValue: number };
  ofMember?: boolean;
  /** The customer became a member with this order. */
  joined?: boolean;
}

type Taken = Omit<Payment, 'id' | 'shiftId' | 'orderId' | 'at' | 'amount'>;

const sale = (way: Taken['way'], more: Partial<Taken> = {}): Taken => ({ kind: 'sale', way, ...more });
const coupon = (way: Taken['way'], channel: string) => sale(way, { coupon: { channel, faceValue: 0 } });

/** What happens in a shift, an order a line. */
const ORDERS: readonly Taken[][] = [
  [sale('wx', { ofMember: true })],
  [sale('cash')],
  [sale('ali', { promotion: { name: '会员折扣', amount: 320 }, ofMember: true })],
  [{ kind: 'recharge', way: 'wx', ofMember: true }],
  [coupon('mtCoupon', '美团')],
  [sale('symbol', { mark: '外卖平台代收' })],
  [sale('wx', { promotion: { name: '满减', amount: 1000 } }), sale('cash')],
  [sale('pos')],
  [{ kind: 'refund', way: 'wx' }],
  [sale('prePaidCard', { ofMember: true })],
  [coupon('dyCoupon', '抖音')],
  [sale('wx', { joined: true, ofMember: true })],
  [sale('symbol', { mark: '企业团购' })],
  [sale('giftCard')],
  [{ kind: 'recharge', way: 'cash', ofMember: true }],
  [sale('cash', { promotion: { name: '整单抹零', amount: 45 } })],
  [coupon('otherPlatformCoupon', '银联优惠')],
  [{ kind: 'refund', way: 'cash' }],
  [sale('wx')],
];

function amountsOf(taken: Taken, roll: (sides: number) => number): Partial<Payment> & { amount: number } {
  if (taken.kind === 'recharge') return { amount: (1 + roll(5)) * 10_000 };
  if (taken.kind === 'refund') return { amount: 300 + roll(900) };
  const amount = 1500 + roll(9000);
  if (taken.coupon) return { amount, coupon: { ...taken.coupon, faceValue: amount + 200 + roll(12) * 100 } };
  const hasBonus = taken.way === 'giftCard' || taken.way === 'prePaidCard';
  return hasBonus ? { amount, bonus: Math.round(amount / 10) } : { amount };
}

function paymentsOf(shift: Shift, roll: (sides: number) => number): Omit<Payment, 'id'>[] {
  const { id: shiftId, openedAt, closedAt } = shift;
  const step = ((closedAt ?? Date.now()) - openedAt) / (ORDERS.length + 1);
  // Earlier shifts differ in what has happened; in the running one there is something of everything.
  const happened = ORDERS.filter(() => roll(5) > 0 || closedAt === null);
  return happened.flatMap((order, index) => {
    const at = Math.round(openedAt + step * (index + 1));
    const orderId = Number(shiftId % 1000n) * 100 + index;
    return order.map((taken) => ({ ...taken, ...amountsOf(taken, roll), shiftId, orderId, at }));
  });
}

export const payments = records<Payment>('payments', () => {
  const roll = dice('payments');
  return shifts.rows
    .flatMap((shift) => paymentsOf(shift, roll))
    .map((payment, index) => ({ id: index + 1, ...payment }));
});
