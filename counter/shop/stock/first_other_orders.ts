/*
 * Makes the orders by which the shop has moved stock out and in for its own reasons: a week of
 * small ones in both directions, one very long one, and some with lots, serial numbers and photos.
 * Their place in the list matters, because firstStockOrders derives ids and bill numbers from it,
 * and an order put in between would shift those behind it. Quantities are thousandths of a unit.
 */
import { dice, moment } from '../shop';
import { BUSINESS } from './business';
import { type Good, goods } from './goods';
import type { StockOrder, StockOrderLine } from './stock_orders';

type Made = Omit<StockOrder, 'id' | 'billNo' | 'warehouseId'>;

const MINUTE = 60_000;
const ORDERS_A_WEEK = 50;
/** Most orders are done. */
const STATUSES = [0, 0, 0, 7, 0, 0, 6, 0, 8, 0, 0, 9];

/**
 * The drawing is encoded because the # of its colours would otherwise begin a fragment and cut the
 * data URL short.
 */
const paper = (name: string, colour: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 160"><rect width="120" height="160" fill="${colour}"/>` +
      `<path d="M16 60h88M16 80h88M16 100h60" stroke="#8a8a8a" stroke-width="3"/>` +
      `<text x="16" y="38" font-size="18" font-family="sans-serif" fill="#333">${name}</text></svg>`,
  )}`;

const photos = [paper('领用单', '#fdf6e3'), paper('签收单', '#e8f3ec'), paper('清点表', '#eaf0fa')];

const linesOf = (good: Good | undefined, more: Partial<StockOrderLine>[]): StockOrderLine[] =>
  more.map((line) => ({ skuId: good?.id ?? 0, quantity: 1000, ...line }));

/** Several a day, out of stock and into it, in every status. */
function daily(business: number, reasons: readonly number[]): Made[] {
  const roll = dice(`other orders ${business}`);
  const plain = goods.rows.slice(0, 25).filter(({ kept }) => kept === 'plain');
  return Array.from({ length: ORDERS_A_WEEK }, (_, index): Made => {
    // The twelve statuses repeat, and eight of them are 0. The order marked as reverted below has
    // index 48, which falls on the first entry, so it is a done one.
    const status = STATUSES[index % STATUSES.length] ?? 0;
    // Spreads the 50 orders from six days ago to yesterday and moves the time on by 7 minutes for
    // each. Index 9 gives day -6 + 1 = -5 at 09:23, and index 49 gives day -1 at 14:03, so none
    // lies in today.
    const createdAt = moment(-6 + Math.floor((index * 6) / ORDERS_A_WEEK), '08:20') + index * 7 * MINUTE;
    return {
      business,
      status,
      createdAt,
      reason: reasons[roll(reasons.length)] ?? null,
      auditedAt: status === 0 ? createdAt + 30 * MINUTE : null,
      refusedReason: status === 8 ? '数量与清点表不符，请核对后重新提交' : null,
      isReverted: index === ORDERS_A_WEEK - 2,
      lines: [0, 1, 2]
        .slice(roll(3))
        .flatMap(() => linesOf(plain[roll(plain.length)], [{ quantity: (1 + roll(4)) * 1000 }])),
    };
  });
}

/** The stocktaking of a whole store. */
function long(): Made {
  const plain = goods.rows.filter(({ kept }) => kept === 'plain');
  // The remainder starts the goods over when they run out, so a SKU can have several lines.
  // Quantities go round from 1 to 9 pieces.
  const lines = Array.from({ length: 10_000 }, (_, index) => ({
    skuId: plain[index % plain.length]?.id ?? 0,
    quantity: 1000 + (index % 9) * 1000,
  }));
  return { business: BUSINESS.otherOut, status: 7, createdAt: moment(0), reason: 401, lines };
}

/** One with everything: lots, serial numbers and photos of its papers. */
function varied(business: number, reason: number, isDraft = false): Made {
  // Takes the second good that is kept by lot, as slice(1) skips the first.
  const [yoghurt] = goods.rows.filter(({ kept }) => kept === 'byLot').slice(1);
  // Going out, its lines name EJ2401 and EJ2402; coming in, EJ2411 and EJ2412. So the two
  // directions don't claim the same things.
  const phone = goods.rows.find(({ kept }) => kept === 'bySerialNo');
  return {
    business,
    status: isDraft ? 6 : 7,
    createdAt: moment(0),
    reason,
    remark: '周末试吃活动用，剩余的当天退回',
    photos,
    lines: [
      ...linesOf(goods.rows[0], [{ quantity: isDraft ? 1000 : 2500 }]),
      ...linesOf(yoghurt, [
        { lotCode: 'SN2401', quantity: 3000 },
        { lotCode: 'SN2402', quantity: 4000 },
        { lotCode: 'SN2403', quantity: 5000 },
      ]),
      ...linesOf(
        phone,
        business === BUSINESS.otherOut
          ? [{ serialNo: 'EJ2401' }, { serialNo: 'EJ2402' }]
          : [{ serialNo: 'EJ2411' }, { serialNo: 'EJ2412' }],
      ),
    ],
  };
}

/** What the shop has taken out of stock and into it for reasons of its own. */
export const otherOrders = (): Made[] => [
  ...daily(BUSINESS.otherOut, [401, 402, 403]),
  ...daily(BUSINESS.otherIn, [301, 302, 303]),
  varied(BUSINESS.otherIn, 304, true),
  varied(BUSINESS.otherOut, 404, true),
  long(),
  varied(BUSINESS.otherOut, 402),
];
