import { members } from '../member/members';
import { currentStore } from '../organisation/stores';
import { moment, records, refuse } from '../shop';
import { signedIn } from '../staff/staff';

export type VoucherKind = 'coupon' | 'benefit' | 'blind_box' | 'ticket' | 'third' | 'times_card' | 'tiktok';

/** A code that a customer shows, whatever it stands for. On the first day all are those of one customer. */
export interface Voucher {
  id: number;
  code: string;
  kind: VoucherKind;
  title: string;
  memberId: number;
  /** How often it can still be used. */
  left: number;
  total: number;
  /** What it is worth or cost, in fen; in tenths for a discount. */
  value: number;
  /** For coupons: 1 cash, 2 discount, 3 goods, 4 buy and get. For blind boxes: their state. */
  type: number;
  /** The single codes of a coupon of another platform that are still good. */
  codes?: string[];
  /** Whether a blind box has been opened. */
  isOpen?: boolean;
}

type Line = readonly [
  code: string,
  kind: VoucherKind,
  title: string,
  type: number,
  value: number,
  left?: number,
];

const LINES: readonly Line[] = [
  ['2600100001', 'coupon', '满50减10元现金券', 1, 1000],
  ['2600100002', 'coupon', '鲜牛奶兑换券', 3, 1890],
  ['2600100003', 'coupon', '原味酸奶兑换券', 3, 2280],
  ['2600100004', 'coupon', '新客八五折券', 2, 85],
  ['2600100005', 'coupon', '牙膏买二赠一券', 4, 1690],
  ['2600200001', 'benefit', '金卡会员权益卡', 0, 0],
  ['2600300001', 'blind_box', '夏日惊喜盲盒', 0, 0],
  ['2600300002', 'blind_box', '周年庆盲盒', 1, 0],
  ['2600400001', 'ticket', '到店自提订单', 0, 5600, 0],
  ['2600400002', 'ticket', '冬至汤圆自提', 0, 3900],
  ['2600400002', 'coupon', '冬至现金券', 1, 500],
  ['2600500001', 'third', '双人水果下午茶', 2, 6800, 3],
  ['2600500002', 'third', '100元代金券', 1, 10000],
  ['2600600001', 'times_card', '剪发护理次卡', 0, 30000, 5],
  ['2600700001', 'tiktok', '坚果礼盒团购券', 0, 4980, 5],
];

export const vouchers = records<Voucher>('vouchers', () =>
  LINES.map(([code, kind, title, type, value, left = 1], index) => ({
    id: index + 1,
    code,
    kind,
    title,
    memberId: members.rows[0]?.id ?? 0,
    left,
    total: Math.max(left, 1),
    value,
    type,
    ...(kind === 'third' && { codes: Array.from({ length: left }, (_, at) => `${code}0${at + 1}`) }),
  })),
);

/** The voucher of a kind that a code stands for. */
export const voucherOf = (code: string, kind: VoucherKind): Voucher =>
  vouchers.rows.find((voucher) => voucher.code === code && voucher.kind === kind) ??
  refuse(404, '券码不存在，请核对后重试');

export interface Verification {
  id: number;
  kind: VoucherKind;
  code: string;
  title: string;
  at: number;
  clerkId: number;
  storeId: number;
  count: number;
  /** What was left after it. */
  left: number;
  /** 1 scanned, 2 typed in. */
  way: number;
  /** Single codes that can still be given back. */
  codes?: string[];
  /** What a card was used for. */
  service?: string;
}

/** What has been verified, the newest last. */
export const verifications = records<Verification>('verifications', () =>
  (['coupon', 'third', 'times_card'] as const).map((kind, index) => {
    const voucher = vouchers.rows.find((one) => one.kind === kind) as Voucher;
    return {
      id: 9001 + index,
      kind,
      code: `26009${index}0001`,
      title: voucher.title,
      at: moment(-1, `1${index}:20`),
      clerkId: signedIn().id,
      storeId: currentStore().id,
      count: 1,
      left: 0,
      way: 1,
      ...(kind === 'third' && { codes: ['260091000101'] }),
      ...(kind === 'times_card' && { service: '剪发' }),
    };
  }),
);

/** Uses a voucher up, wholly or in part, and writes it down. */
export function verify(voucher: Voucher, count = 1, more: Partial<Verification> = {}): Verification {
  const { kind, code, title } = voucher;
  if (voucher.left === 0) refuse(1301, '该券码已核销，不能重复使用');
  if (!(count >= 1) || count > voucher.left)
    refuse(1302, `剩余 ${voucher.left} 次，不足本次核销的 ${count} 次`);
  voucher.left -= count;
  const made = { at: Date.now(), clerkId: signedIn().id, storeId: currentStore().id, way: 1 };
  return verifications.add({ kind, code, title, count, left: voucher.left, ...made, ...more });
}

export const lastVerification = (kind: VoucherKind) =>
  [...verifications.rows].reverse().find((record) => record.kind === kind);
