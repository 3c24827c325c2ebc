import type { Fulfilment } from '../order/fulfilments';
import { type Order, orders } from '../order/orders';
import { type Id, records } from '../shop';
import { BUSINESS, CHECK_STATUS, directionOf } from './business';
import { placeOf } from './holdings';
import { stockOf } from './stock_of';
import { ORDER_STATUS, stockOrders } from './stock_orders';

/** An entry of the ledger: what one bill did to one SKU in one warehouse, in thousandths. */
export interface Move {
  id: number;
  billNo: string;
  business: number;
  at: number;
  warehouseId: number;
  skuId: Id;
  before: number;
  after: number;
}

type Change = Omit<Move, 'id' | 'before' | 'after'> & { by: number };

/** What the sales took out of the stores and warehouses, and brought back. */
const changesOfSales = (): Change[] =>
  orders.rows.flatMap((order) => order.fulfilments.flatMap((part) => changesOf(order, part)));

function changesOf({ orderNo: billNo, clerkId, lines, exchanges = [] }: Order, part: Fulfilment): Change[] {
  const { doneAt: at, warehouseId, lineIds } = part;
  if (at === null) return [];
  const bill = { billNo, business: clerkId === null ? BUSINESS.onlineSale : BUSINESS.sale, warehouseId };
  const sent = lines.filter(({ id }) => lineIds.includes(id));
  const given = exchanges.flatMap((exchange) => exchange.lines.map((line) => ({ ...line, at: exchange.at })));
  return [
    ...sent.flatMap(({ skuId, quantity, returned }): Change[] => [
      { ...bill, at, skuId, by: -quantity },
      ...(returned
        ? [{ ...bill, business: BUSINESS.returnIn, at: returned.at, skuId, by: returned.quantity }]
        : []),
    ]),
    // What comes back in an exchange is marked as returned in its line.
    ...given
      .filter(({ isBack }) => !isBack && part.id === 1)
      .map(({ at, skuId, quantity }) => ({ ...bill, at, skuId, by: -quantity })),
  ];
}

const REVERTED_AFTER = 10 * 60_000;

/** What the finished orders of the first day moved, and those that were taken back. */
function changesOfOrders(): Change[] {
  const finished = stockOrders.rows.filter(({ status }) => status === ORDER_STATUS.finished);
  return finished.flatMap(({ billNo, business, createdAt: at, warehouseId, lines, isReverted }) =>
    lines.flatMap(({ skuId, quantity }) => {
      const move = { billNo, business, at, warehouseId, skuId, by: quantity * directionOf(business) };
      return isReverted ? [move, { ...move, at: at + REVERTED_AFTER, by: -move.by }] : [move];
    }),
  );
}

/** What the finished checks of the first day have corrected. */
function changesOfChecks(): Change[] {
  const finished = stockOrders.rows.filter(
    ({ business, status }) => business === BUSINESS.check && status === CHECK_STATUS.finished,
  );
  return finished.flatMap(({ billNo, business, createdAt: at, warehouseId, lines }) =>
    lines.flatMap(({ skuId, quantity, booked }) => {
      const by = quantity - (booked ?? quantity);
      return by === 0 ? [] : [{ billNo, business, at, warehouseId, skuId, by }];
    }),
  );
}

/** The ledger that leads to the stock of the first day, which is why it is reckoned from its end. */
function ledgerOf(changes: Change[]): Move[] {
  const stock = new Map<string, number>();
  const latestFirst = changes.sort((a, b) => a.at - b.at).reverse();
  const moves = latestFirst.map(({ by, billNo, business, at, warehouseId, skuId }, index) => {
    const place = placeOf(warehouseId, skuId);
    const after = stock.get(place) ?? stockOf(warehouseId, skuId);
    const before = after - by;
    stock.set(place, before);
    return { id: changes.length - index, billNo, business, at, warehouseId, skuId, before, after };
  });
  return moves.reverse();
}

/** The ledger of the stock, oldest first. */
export const moves = records<Move>('moves', () =>
  ledgerOf([...changesOfSales(), ...changesOfOrders(), ...changesOfChecks()]),
);
