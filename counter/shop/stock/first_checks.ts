/*
 * Makes the checks that the shop starts with: a series of past evenings, a long one still under
 * way and a draft with lots and serial numbers. They come without id, bill number and warehouse,
 * which firstStockOrders adds by position. Quantities are thousandths of a unit.
 */
import { moment } from '../shop';
import { BUSINESS, CHECK_STATUS } from './business';
import { goods } from './goods';
import type { StockOrder, StockOrderLine } from './stock_orders';

type Made = Omit<StockOrder, 'id' | 'billNo' | 'warehouseId'>;

const EVENINGS = 24;

const linesOf = (place: number, more: Partial<StockOrderLine>[]): StockOrderLine[] =>
  more.map((line) => ({ skuId: goods.rows[place]?.id ?? 0, quantity: 1000, ...line }));

const check = (status: number, createdAt: number, lines: StockOrderLine[]): Made => ({
  business: BUSINESS.check,
  status,
  createdAt,
  lines,
});

/** A shelf is counted every evening. Only of the toast, which nobody has bought yet, there wasn't what there should be. */
function evenings(): Made[] {
  const plain = goods.rows.filter(({ kept, isLocked }) => kept === 'plain' && !isLocked);
  const [toast] = plain.slice(-1);
  // Keyed by the evening's index. The second entry starts from the 13_000 that the first one
  // counted, so the toast's history runs 11, 13, 12 without a gap.
  const wrong: Record<number, [booked: number, counted: number]> = {
    [EVENINGS - 3]: [11_000, 13_000],
    [EVENINGS - 1]: [13_000, 12_000],
  };
  return Array.from({ length: EVENINGS }, (_, index) => {
    const even = [0, 1, 2].map((shelf) => {
      // Gives 5 to 34 whole pieces: index 5 and shelf 1 make 5 + 36 % 30 = 11, so 11_000. The same
      // number goes into booked, which leaves these lines without a difference.
      const quantity = (5 + ((index * 7 + shelf) % 30)) * 1000;
      return { skuId: plain[(index * 3 + shelf) % 60]?.id ?? 0, quantity, booked: quantity };
    });
    const [booked, quantity] = wrong[index] ?? [];
    const found = quantity ? [{ skuId: toast?.id ?? 0, quantity, booked: booked ?? 0 }] : [];
    // The evening between the two toast counts is the canceled one, so neither of those is lost.
    const status = index === EVENINGS - 2 ? CHECK_STATUS.canceled : CHECK_STATUS.finished;
    return check(status, moment(index - EVENINGS, '21:10'), [...even, ...found]);
  });
}

/** Begun this morning on another tablet: nobody has counted its last goods. */
function long(): Made {
  const plain = goods.rows.filter(({ kept, isLocked }) => kept === 'plain' && !isLocked).slice(30, 110);
  const lines = plain.map(({ id }, index) => ({ skuId: id, quantity: (1 + (index % 40)) * 1000 }));
  // The first good is taken out of the counted lines and put at the end as uncounted, so it
  // appears once. The check can't be finished while it stays so.
  const open = { skuId: plain[0]?.id ?? 0, quantity: 0, isUncounted: true };
  return check(CHECK_STATUS.checking, moment(0), [...lines.slice(1), open]);
}

/** With lots and serial numbers. */
const varied = (): Made => ({
  ...check(CHECK_STATUS.draft, moment(0), [
    ...linesOf(0, [{ quantity: 41_200 }]),
    ...linesOf(11, [
      { lotCode: 'NN2401', quantity: 12_000 },
      { lotCode: 'NN2402', quantity: 11_000, remark: '破损一盒' },
    ]),
    ...linesOf(25, [
      { serialNo: 'EJ2401' },
      { serialNo: 'EJ2402' },
      { serialNo: 'EJ24010', quantity: 0 },
      { serialNo: '6907120000207', quantity: 0 },
    ]),
  ]),
  remark: '周末前抽盘冷柜和数码',
});

/** What the shop has counted itself. */
export const firstChecks = (): Made[] => [...evenings(), long(), varied()];
