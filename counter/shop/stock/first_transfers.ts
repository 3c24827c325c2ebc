import { stores } from '../organisation/stores';
import { dateText, type Id, moment } from '../shop';
import { firstGoods } from './first_goods';
import { goods } from './goods';

/** How far a transfer is, as the server numbers it. */
export const TRANSFER_STATUS = {
  waiting: 1,
  toSend: 2,
  toReceive: 3,
  refused: 4,
  closed: 5,
  finished: 6,
  draft: 11,
  underWay: 17,
} as const;

/** Between two clerks, or booked by the server in both stores at once. */
export const TRANSFER_TYPE = { between: 11, quick: 12 } as const;
export const PRICE_TYPE = { cost: 1, own: 2 } as const;

/** Who reviews a transfer, if anybody does. */
export type TransferReview = 'none' | 'byStore' | 'byCenter';

export interface TransferLine {
  skuId: Id;
  /** How much was asked for, in thousandths of the stock unit. */
  quantity: number;
  /** The name of the unit that it was asked for in, where that isn't the stock unit. */
  orderUnit: string | null;
  /** What one of the stock unit costs the receiver, in fen; null at cost price. */
  price: number | null;
  /** What it was before the review changed it. */
  askedPrice?: number | null;
}

/** What one store asks another one for, or offers it. What has moved since is in the stock orders that name it. */
export interface Transfer {
  id: number;
  billNo: string;
  status: number;
  type: number;
  fromId: number;
  toId: number;
  createdAt: number;
  priceType: number;
  review: TransferReview;
  arrival?: string | null;
  remark?: string | null;
  refusedReason?: string | null;
  /** Who carries it. */
  parcel?: { type: number; companyId: string; companyName: string; number: string } | null;
  /** Of a quick one: under which the server books it. */
  taskKey?: string | null;
  lines: TransferLine[];
}

export const transferNoOf = (id: number) => `DB${String(id).padStart(4, '0')}`;

const [APPLES, BANANAS, MILK, WATER, BEER, CHOCOLATE, HEADPHONES] = [0, 1, 11, 14, 17, 20, 25];

const line = (place: number, quantity: number, more: Partial<TransferLine> = {}): TransferLine => ({
  skuId: goods.rows[place]?.id ?? 0,
  quantity,
  orderUnit: null,
  price: null,
  ...more,
});

/** One in each status, and some that are worth asking for again. */
export function firstTransfers(): Transfer[] {
  const { waiting, toSend, toReceive, refused, closed, finished, draft } = TRANSFER_STATUS;
  const [here, west, south] = stores.rows.map(({ id }) => id) as [number, number, number];
  const toWest = { fromId: here, toId: west };
  const toHere = { fromId: west, toId: here };
  const boxes = (count: number, more: Partial<TransferLine> = {}) =>
    line(WATER, count * 24_000, { orderUnit: '箱', ...more });
  const isThere = firstGoods().map(({ stock }) => stock >= 3000);
  const long = goods.rows.filter(
    ({ kept, isLocked }, place) => place >= 20 && kept === 'plain' && !isLocked && isThere[place],
  );
  const made: Partial<Transfer>[] = [
    {
      status: toSend,
      createdAt: moment(-1, '08:00'),
      ...toHere,
      lines: [line(APPLES, 3000), line(BANANAS, 2000)],
    },
    { status: waiting, createdAt: moment(0), review: 'byStore', ...toWest, lines: [boxes(1)] },
    { status: toSend, createdAt: moment(-1, '16:00'), ...toWest, lines: [boxes(2)] },
    { status: toReceive, createdAt: moment(-1, '10:00'), ...toWest, lines: [boxes(1), line(BEER, 6000)] },
    {
      status: refused,
      createdAt: moment(-2, '11:00'),
      review: 'byStore',
      refusedReason: '本店库存也不多了',
      ...toHere,
      lines: [line(BEER, 24_000, { orderUnit: '箱' })],
    },
    { status: closed, createdAt: moment(-3, '09:30'), ...toHere, lines: [boxes(3)] },
    {
      status: draft,
      createdAt: moment(-1, '19:00'),
      priceType: PRICE_TYPE.own,
      ...toWest,
      lines: [boxes(2, { price: 95 }), line(BEER, 12_000, { price: 520 })],
    },
    {
      status: finished,
      createdAt: moment(-12, '14:00'),
      ...toWest,
      lines: long
        .slice(0, 120)
        .map(({ id }, index) => ({ ...line(0, 1000 + (index % 3) * 1000), skuId: id })),
    },
    { status: finished, createdAt: moment(-14, '14:00'), fromId: here, toId: south, lines: [boxes(1)] },
    // The server should have booked these two.
    {
      status: toSend,
      createdAt: moment(-4, '15:00'),
      ...toWest,
      lines: [line(CHOCOLATE, 3000), line(MILK, 5000), line(HEADPHONES, 2000), line(BEER, 6000)],
    },
    {
      status: toReceive,
      createdAt: moment(-4, '10:00'),
      ...toHere,
      lines: [line(APPLES, 2000), line(CHOCOLATE, 4000)],
    },
  ];
  return made.map((transfer, index) => ({
    id: index + 1,
    billNo: transferNoOf(index + 1),
    type: TRANSFER_TYPE.between,
    priceType: PRICE_TYPE.cost,
    review: 'none',
    arrival: dateText((transfer.createdAt ?? 0) + 2 * 86_400_000),
    ...transfer,
  })) as Transfer[];
}
