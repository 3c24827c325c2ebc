import type { Id, Params } from '../shop';
import { goods } from './goods';
import { isSame, linesAfter, OPERATION } from './order_lines';
import { serialsInStock } from './serials';
import type { StockLine } from './stock_line';
import { stockOf } from './stock_of';
import type { StockOrder, StockOrderLine } from './stock_orders';
import { amountOf } from './texts';

const isThing = (skuId: Id | string) => goods.get(skuId).kept === 'bySerialNo';

/** What there is of a line's goods, of its lot, or of the one thing that bears its serial number. */
function stockOfLine({ warehouseId }: StockOrder, { skuId, lotCode, serialNo }: StockOrderLine): number {
  if (!isThing(skuId)) return stockOf(warehouseId, skuId, lotCode ?? undefined);
  return serialsInStock(warehouseId, skuId).some((serial) => serial.serialNo === serialNo) ? 1000 : 0;
}

/** What the books said when a line was counted; as long as nobody has, what they say. */
export const booksOf = (check: StockOrder, line: StockOrderLine) => line.booked ?? stockOfLine(check, line);

/** A count as the app sends it. What didn't change in it was counted when the books said something else. */
const countedLine = (check: StockOrder) => (item: Params) => {
  const line: StockOrderLine = {
    skuId: goods.get(item.sku_id).id,
    quantity: amountOf(item.real_amount_str),
    lotCode: item.lot_code ?? null,
    serialNo: item.serial_no ?? null,
    remark: item.remark ?? null,
  };
  const before = check.lines.find((one) => isSame(one, line));
  const isUnchanged = before?.quantity === line.quantity && !before.isUncounted;
  return { ...line, booked: isUnchanged ? booksOf(check, before) : stockOfLine(check, line) };
};

/** The things that are in the books, but weren't found when the goods were counted for the first time. */
function notFound({ warehouseId, lines: before }: StockOrder, lines: readonly StockOrderLine[]) {
  const isIn = (own: readonly StockOrderLine[], skuId: Id) => own.some((line) => line.skuId === skuId);
  const skuIds = [...new Set(lines.map(({ skuId }) => skuId))];
  return skuIds
    .filter((skuId) => isThing(skuId) && !isIn(before, skuId))
    .flatMap((skuId) => serialsInStock(warehouseId, skuId))
    .filter(({ serialNo }) => !lines.some((line) => line.serialNo === serialNo))
    .map(({ skuId, serialNo }): StockOrderLine => ({ skuId, serialNo, quantity: 0, booked: 1000 }));
}

/** The lines of a check after the app has sent what has changed; a SKU can go with all its lots and numbers. */
export function countedAfter(check: StockOrder, items: readonly Params[]): StockOrderLine[] {
  const gone = items.filter((item) => item.is_delete_sku).map((item) => String(item.sku_id));
  // A number that is taken back is a thing that isn't there.
  const counts = items.map((item) =>
    item.serial_no && item.operate_type === OPERATION.deleted
      ? { ...item, operate_type: OPERATION.changed, real_amount_str: '0' }
      : item,
  );
  const lines = linesAfter(check.lines, counts, { lineOf: countedLine(check), distinct: true }).filter(
    ({ skuId }) => !gone.includes(String(skuId)),
  );
  return [...lines, ...notFound(check, lines)];
}

/** What finishing a check books: the differences that were found, as far as the goods are still there. */
export const correctionsOf = (check: StockOrder): StockLine[] =>
  check.lines.flatMap((line) => {
    const now = stockOfLine(check, line);
    const after = Math.max(0, now + line.quantity - booksOf(check, line));
    const quantity = (line.serialNo ? Math.min(1000, after) : after) - now;
    return quantity === 0 ? [] : [{ ...line, warehouseId: check.warehouseId, quantity }];
  });
