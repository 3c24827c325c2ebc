/*
 * Makes up lines for an order and changes saved ones, with each choice drawn from the `Books`
 * passed in. A new line is first given its goods, and perhaps one lot, then its amount. Nothing is
 * remembered between calls, so the rule about lots is checked against the lines that the caller
 * passes.
 */
import { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import type { StockInOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { Books } from './books';
import type { OrderKind } from './order_kinds';

/** Some that the shop has, and a new one. */
const LOTS = ['NN2401', 'NN2402', 'SN2401', 'XX2601'];

function withSome(line: StockInOutOrderGoods, { roll }: Books) {
  const amount = 1 + roll(30_000);
  const [lot] = line.appLotCodes;
  // A line with a lot carries its amount there, as text and divided by 1000: 1500 becomes "1.5".
  // Without a lot, `appAmount` takes the 1500 itself.
  if (lot) lot.stockNumStr = String(amount / 1000);
  else line.appAmount = amount;
  return line;
}

/** Goods that are kept in lots are in an order once at most. */
function newLine(
  books: Books,
  { lineOf, takesLots }: OrderKind,
  others: readonly StockInOutOrderGoods[],
): StockInOutOrderGoods {
  const { id: skuId } = books.someGoodsInLots();
  if (!takesLots || books.roll(4) > 0 || others.some((line) => line.skuId === skuId))
    return withSome(lineOf(books.someGoods().id), books);
  const appLotCodes = [new InOutLotCode({ skuId, lotCode: books.pick(LOTS) })];
  return withSome(Object.assign(lineOf(skuId), { isLotCodeItem: true, appLotCodes }), books);
}

export function newLines(books: Books, kind: OrderKind) {
  const lines: StockInOutOrderGoods[] = [];
  // `lines` is passed while it grows, so a later line sees the lots already taken.
  for (let left = 1 + books.roll(3); left > 0; left--) lines.push(newLine(books, kind, lines));
  return lines;
}

/** Some lines have other amounts, one is gone, one is new. */
export function changedLines(books: Books, kind: OrderKind, saved: readonly StockInOutOrderGoods[]) {
  const { roll } = books;
  // `withSome` writes into the line it gets, so the edits are made on copies.
  const now = saved.map((line) => line.copy() as StockInOutOrderGoods);
  for (const line of now) if (roll(2) === 0) withSome(line, books);
  // The last remaining line is never taken out here.
  if (now.length > 1 && roll(3) === 0) now.splice(roll(now.length), 1);
  if (roll(3) === 0) now.push(newLine(books, kind, now));
  return now;
}
