/*
 * Makes up the orders the demo shop starts with: counter sales spread over the shifts, one order a
 * day from the online shop, and those still to be sent. What is sold is drawn from one die passed
 * through the builders, so an additional or reordered roll changes what follows it. The sales are
 * sorted by time before they get their details and numbers, so both depend on that order.
 */
import { members } from '../member/members';
import { stores } from '../organisation/stores';
import { dice, moment } from '../shop';
import { markPays } from '../staff/mark_pays';
import { type Shift, shifts } from '../staff/shifts';
import { knownGoods } from '../stock/first_goods';
import { type Good, goods, nameOf } from '../stock/goods';
import { type MadeOrder, numbered } from './numbered';
import type { Order, OrderPayment } from './orders';
import { ordersToSend } from './orders_to_send';

type Way = OrderPayment['way'];

/** What happens in an order at the counter. */
interface Story {
  ways: readonly Way[];
  promotion?: Order['promotion'];
  isRecharge?: boolean;
  /** The customer brings the first line back. */
  isReturned?: boolean;
  ofMember?: boolean;
  joins?: boolean;
  /** The id of what it is marked as. */
  mark?: number;
  couponOf?: string;
}

/**
 * The order here is the order within a shift. A returned story has no promotion, so the line's
 * full amount can be refunded.
 */
const STORIES: readonly Story[] = [
  { ways: ['wx'], ofMember: true },
  { ways: ['cash'], isReturned: true },
  { ways: ['ali'], promotion: { name: '会员折扣', amount: 320 }, ofMember: true },
  { ways: ['wx'], isRecharge: true, ofMember: true },
  { ways: ['mtCoupon'], couponOf: '美团' },
  { ways: ['symbol'], mark: 9101 },
  { ways: ['wx', 'cash'], promotion: { name: '满减', amount: 1000 } },
  { ways: ['pos'] },
  { ways: ['prePaidCard'], ofMember: true },
  { ways: ['dyCoupon'], couponOf: '抖音' },
  { ways: ['wx'], ofMember: true, joins: true, isReturned: true },
  { ways: ['symbol'], mark: 9102 },
  { ways: ['giftCard'] },
  { ways: ['cash'], isRecharge: true, ofMember: true },
  { ways: ['cash'], promotion: { name: '整单抹零', amount: 45 } },
  { ways: ['otherPlatformCoupon'], couponOf: '银联优惠' },
  { ways: ['wx'] },
];

/**
 * Has to give a whole number from 0 to sides - 1, since results are used as places in arrays.
 */
type Roll = (sides: number) => number;
type OrderLine = MadeOrder['lines'][number];

const ONLINE_DAYS = 30;

const sumOf = (parts: readonly { amount: number }[]) => parts.reduce((sum, { amount }) => sum + amount, 0);

/** What is bought most stands first. */
const POPULAR = 25;
const ALL = knownGoods().length;

function lineOf(roll: Roll): OrderLine {
  // Two of three draws take one of the first 25 goods, the third any of them.
  const good = goods.rows[roll(roll(3) > 0 ? POPULAR : ALL)] as Good;
  // Things with a serial number are sold by that, and none of them on the first days.
  if (good.kept === 'bySerialNo') return lineOf(roll);
  // In thousandths: weighed goods come to 250 to 2200, others to 1, 2 or 3 whole pieces.
  const quantity = good.isWeighed ? 250 + roll(40) * 50 : (1 + roll(3)) * 1000;
  const { id: skuId, price } = good;
  // The price is for 1000: at 1280, a quantity of 750 costs 960.
  return { skuId, name: nameOf(good), quantity, price, amount: Math.round((price * quantity) / 1000) };
}

/** Dear enough to be reduced. */
function linesOf(roll: Roll): OrderLine[] {
  const lines = Array.from({ length: 1 + roll(4) }, () => lineOf(roll));
  // 1500 is above the largest reduction in STORIES, 1000, so the amount to pay stays above zero.
  while (sumOf(lines) < 1500) lines.push(lineOf(roll));
  return lines;
}

const memberId = (roll: Roll) => members.rows[roll(members.rows.length)]?.id ?? null;

function paymentsOf({ ways, mark, couponOf, isRecharge }: Story, amount: number, roll: Roll) {
  const share = Math.floor(amount / ways.length);
  return ways.map((way, index) => {
    // The first way takes what rounding leaves: 1001 in two ways is 501 and 500, so the sum stays
    // exact.
    const paid = index > 0 ? share : amount - share * (ways.length - 1);
    return {
      kind: isRecharge ? ('recharge' as const) : ('sale' as const),
      way,
      amount: paid,
      ...(mark && { mark: markPays.get(mark).name }),
      ...(couponOf && { coupon: { channel: couponOf, faceValue: paid + 200 + roll(12) * 100 } }),
      ...((way === 'giftCard' || way === 'prePaidCard') && { bonus: Math.round(paid / 10) }),
    };
  });
}

function atCounter(story: Story, shift: Shift, at: number, roll: Roll): MadeOrder {
  const { ways, promotion, isRecharge, ofMember, joins } = story;
  const lines = isRecharge ? [] : linesOf(roll);
  const amount = isRecharge ? (1 + roll(5)) * 10_000 : sumOf(lines) - (promotion?.amount ?? 0);
  const taken = { at, shiftId: shift.id };
  const payments: OrderPayment[] = paymentsOf(story, amount, roll).map((paid) => ({ ...paid, ...taken }));
  const [first] = lines;
  // The whole first line goes back in the way it was paid, at the same moment. The refund's amount
  // is positive; its kind tells the direction.
  if (story.isReturned && first) {
    first.returned = { quantity: first.quantity, at };
    payments.push({ kind: 'refund', way: ways[0] ?? 'cash', amount: first.amount, ...taken });
  }
  return {
    at,
    storeId: stores.rows[0]?.id ?? 0,
    clerkId: shift.clerkId,
    memberId: ofMember ? memberId(roll) : null,
    ...(joins && { joined: true }),
    lines,
    ...(promotion && { promotion }),
    amount,
    payments,
    fulfilments: isRecharge ? [] : [{ way: 'counter', doneAt: at }],
  };
}

function ofShift(shift: Shift, roll: Roll): MadeOrder[] {
  const { openedAt, closedAt } = shift;
  // One more gap than stories keeps each order inside the shift: nine hours and 17 stories give
  // one every 30 minutes. Stories left out leave the end of the shift empty.
  const step = ((closedAt ?? Date.now()) - openedAt) / (STORIES.length + 1);
  // Earlier shifts differ in what has happened; in the running one there is something of everything.
  const happened = STORIES.filter(() => roll(5) > 0 || closedAt === null);
  return happened.map((story, index) =>
    atCounter(story, shift, Math.round(openedAt + step * (index + 1)), roll),
  );
}

/** Many goods go out in two pieces. */
function partsOf({ length }: readonly unknown[]) {
  // Places in the order's lines, not ids: four lines give [0, 1] and [2, 3], three stay together.
  const places = Array.from({ length }, (_, place) => place);
  return length > 3 ? [places.slice(0, 2), places.slice(2)] : [places];
}

/** One a day, that of today still to be paid. */
function fromOnlineShop(day: number, roll: Roll): MadeOrder {
  const lines = linesOf(roll);
  // Midnight for today, because 11:20 may still be ahead.
  const at = moment(day, day === 0 ? '00:00' : '11:20');
  const amount = sumOf(lines);
  const isDone = day < 0;
  const way = roll(2) === 0 ? 'pickup' : 'delivery';
  return {
    at,
    storeId: stores.rows[0]?.id ?? 0,
    clerkId: null,
    memberId: memberId(roll),
    lines,
    amount,
    payments: isDone ? [{ kind: 'sale', at, shiftId: null, way: 'wx', amount }] : [],
    fulfilments: partsOf(lines).map((part) => ({ way, lines: part, doneAt: isDone ? at : null })),
  };
}

const STREETS = ['文三路 138 号', '古墩路 66 号 2 幢', '莫干山路 501 号', '学院路 9 号 1203 室'];
const REMARKS = ['老顾客，多给一个袋子', '要开发票', '周末来取', '轻拿轻放'];

/** What the reports don't ask for has a die of its own: they would show other figures. */
function withDetails(order: MadeOrder, roll: Roll): MadeOrder {
  // All three are rolled for each order, used or not, so that one order's details don't shift
  // those of the next. About one in ten gets a remark and one in twelve has stars.
  const [street, remark, stars] = [STREETS[roll(4)] ?? '', REMARKS[roll(40)], roll(60)];
  const member = order.memberId === null ? null : members.get(order.memberId);
  const isDelivery = order.fulfilments.some(({ way }) => way === 'delivery');
  return {
    ...order,
    ...(isDelivery &&
      member && { address: { name: member.name, phone: member.phone, district: '西湖区', street } }),
    ...(remark && { remark }),
    ...(stars > 0 && stars <= 5 && { stars }),
  };
}

export function firstOrders(): Order[] {
  const roll = dice('orders');
  const online = Array.from({ length: ONLINE_DAYS }, (_, index) => fromOnlineShop(-index, roll));
  const details = dice('order details');
  const sold = [...shifts.rows.flatMap((shift) => ofShift(shift, roll)), ...online]
    .sort((a, b) => a.at - b.at)
    .map((order) => withDetails(order, details));
  // Numbers start at 1 and follow the time among the sales; the orders to send come after them,
  // without these added details.
  return [...sold, ...ordersToSend()].map((order, index) => numbered(order, index + 1));
}
