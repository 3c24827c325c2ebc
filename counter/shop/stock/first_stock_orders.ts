import { stores } from '../organisation/stores';
import { dateText, dice, moment } from '../shop';
import { BUSINESS } from './business';
import { firstChecks } from './first_checks';
import { otherOrders } from './first_other_orders';
import { firstTransfers, TRANSFER_STATUS } from './first_transfers';
import { type Good, goods } from './goods';
import type { StockOrder, StockOrderLine } from './stock_orders';
import { askedCost, vendors } from './vendors';

type Made = Omit<StockOrder, 'id' | 'billNo' | 'warehouseId'> & Partial<Pick<StockOrder, 'warehouseId'>>;

const DAYS = 30;
const LOSS_REASONS = [201, 202, 203];

/** "CK202605010001" */
export const billNoOf = (id: number, at = Date.now()) =>
  `CK${dateText(at).replaceAll('-', '')}${String(id).padStart(4, '0')}`;

const lineOf = (good: Good | undefined, quantity: number) => ({ skuId: good?.id ?? 0, quantity });

/** Every evening something is written off. */
function losses(): Made[] {
  const roll = dice('losses');
  const plain = goods.rows.slice(0, 25).filter(({ kept }) => kept === 'plain');
  return Array.from({ length: DAYS }, (_, index) => ({
    business: BUSINESS.loss,
    status: 0,
    createdAt: moment(index - DAYS, '20:30'),
    reason: LOSS_REASONS[roll(LOSS_REASONS.length)] ?? null,
    lines: [0, 1].map(() => lineOf(plain[roll(plain.length)], (1 + roll(3)) * 1000)),
  }));
}

/** Written up this morning: one in each status that a loss can be in before it is booked, or never is. */
function openLosses(): Made[] {
  const [apples, , oranges] = goods.rows;
  return [6, 7, 8, 9].map((status, index) => ({
    business: BUSINESS.loss,
    status,
    createdAt: moment(0),
    reason: LOSS_REASONS[index % LOSS_REASONS.length] ?? null,
    refusedReason: status === 8 ? '请补充报损凭证' : null,
    lines: [lineOf(apples, 1500), lineOf(oranges, 500)],
  }));
}

/** Begun this morning, and not gone on with. */
function drafts(): Made[] {
  const createdAt = moment(0);
  const [apples, bananas] = goods.rows;
  const draft = (business: number, sourceOrderNo: string, line: StockOrderLine): Made => ({
    business,
    status: 6,
    createdAt,
    sourceOrderNo,
    lines: [line],
  });
  const purchased = { ...lineOf(bananas, 2000), cost: bananas && askedCost(bananas) };
  return [
    draft(BUSINESS.returnIn, 'TH0001', lineOf(apples, 2000)),
    {
      ...draft(BUSINESS.purchaseIn, 'CG0001', purchased),
      parentOrderNo: 'CG0001',
      vendorId: vendors.rows[1]?.id ?? null,
    },
  ];
}

/** Where there are several, one of them is missing. */
const lessOne = <Line extends StockOrderLine>(lines: readonly Line[]) =>
  lines.map((line) => ({ ...line, quantity: line.quantity > 1000 ? line.quantity - 1000 : line.quantity }));

/** What the transfers of the first day have moved. */
function moved(): Made[] {
  const { toReceive, finished } = TRANSFER_STATUS;
  return firstTransfers().flatMap(({ status, fromId, toId, billNo: sourceOrderNo, createdAt, lines }) => {
    if (status !== toReceive && status !== finished) return [];
    const order = { status: 0, createdAt, sourceOrderNo, lines: lessOne(lines) };
    const sent = { ...order, business: BUSINESS.transferOut, warehouseId: fromId, toWarehouseId: toId };
    const received = {
      ...order,
      business: BUSINESS.transferIn,
      warehouseId: toId,
      lines: lessOne(order.lines),
    };
    return status === finished ? [sent, received] : [sent];
  });
}

/** What customers have brought back: one receipt waits for the manager, and one is finished. */
const returns = (): Made[] =>
  [
    { sourceOrderNo: 'TH0007', status: 7, good: goods.rows[4] },
    { sourceOrderNo: 'TH0008', status: 0, good: goods.rows[5] },
  ].map(({ good, ...order }) => ({
    ...order,
    business: BUSINESS.returnIn,
    createdAt: moment(-1, '17:00'),
    lines: lessOne([lineOf(good, 6000)]),
  }));

export const firstStockOrders = (): StockOrder[] => {
  // New ones stand behind all others, so that these keep their numbers.
  const [first, ...more] = moved();
  const oldOnes = more.slice(0, 4);
  const made = [
    ...losses(),
    ...drafts(),
    ...(first ? [first] : []),
    ...otherOrders(),
    ...oldOnes,
    ...firstChecks(),
    ...returns(),
    ...openLosses(),
    ...more.slice(oldOnes.length),
  ];
  return made.map((order, index) => ({
    id: index + 1,
    billNo: billNoOf(index + 1, order.createdAt),
    warehouseId: stores.rows[0]?.id ?? 0,
    // It was written up on the next day.
    businessTime: order.createdAt - 86_400_000,
    ...order,
  }));
};
