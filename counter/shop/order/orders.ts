import { goods } from '../goods/goods';
import { members } from '../member/members';
import { dateText, dice, moment, records } from '../shop';
import { staff } from '../staff/staff';

export interface OrderLine {
  goodId: number;
  name: string;
  /** Thousandths of the unit. */
  quantity: number;
  /** Fen for one unit. */
  price: number;
  /** Fen for the whole line. */
  amount: number;
}

export type PayWay = '现金' | '微信支付' | '支付宝' | '银行卡' | '会员余额';

/** A sale at the counter, paid in full; amounts in fen. */
export interface Order {
  id: number;
  orderNo: string;
  at: number;
  clerkId: number;
  memberId: number | null;
  lines: OrderLine[];
  amount: number;
  payments: Array<{ way: PayWay; amount: number }>;
}

const WAYS: readonly PayWay[] = ['微信支付', '微信支付', '微信支付', '支付宝', '支付宝', '现金', '银行卡'];
const DAYS = 7;
const A_DAY = 12;

function lineOf(roll: (sides: number) => number): OrderLine {
  const good = goods.rows[roll(goods.rows.length)] as (typeof goods.rows)[number];
  const quantity = good.weighed ? 250 + roll(40) * 50 : (1 + roll(3)) * 1000;
  const { id: goodId, name, price } = good;
  return { goodId, name, quantity, price, amount: Math.round((price * quantity) / 1000) };
}

/** The sales of the last week, today's up to noon. */
export const orders = records<Order>('orders', () => {
  const roll = dice('orders');
  return Array.from({ length: DAYS * A_DAY }, (_, index) => {
    const day = Math.floor(index / A_DAY) - DAYS + 1;
    const minutes = (index % A_DAY) * (day === 0 ? 20 : 55) + roll(18);
    const at = moment(day, '08:05') + minutes * 60_000;
    const lines = Array.from({ length: 1 + roll(4) }, () => lineOf(roll));
    const amount = lines.reduce((sum, line) => sum + line.amount, 0);
    const member = roll(3) === 0 ? members.rows[roll(members.rows.length)] : undefined;
    const clerk = staff.rows[roll(staff.rows.length)];
    return {
      id: index + 1,
      orderNo: `E${dateText(at).replaceAll('-', '')}${String(index + 1).padStart(10, '0')}`,
      at,
      clerkId: clerk?.id ?? 0,
      memberId: member?.id ?? null,
      lines,
      amount,
      payments: [{ way: WAYS[roll(WAYS.length)] ?? '现金', amount }],
    };
  });
});
