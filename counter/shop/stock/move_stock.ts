import { BUSINESS } from './business';
import { goods } from './goods';
import { holdings, placeOf } from './holdings';
import { moves } from './moves';
import { problemsOf, refuseLines } from './refused_lines';
import { SERIAL_STATE, serials } from './serials';
import type { StockLine } from './stock_line';
import { lotsOf, stockOf } from './stock_of';

interface Bill {
  billNo: string;
  /** One of `BUSINESS`. */
  business: number;
}

/** What a thing with a serial number becomes when it leaves; used up in all other cases. */
const LEFT_AS: Record<number, number> = {
  [BUSINESS.sale]: SERIAL_STATE.sold,
  [BUSINESS.onlineSale]: SERIAL_STATE.sold,
  [BUSINESS.loss]: SERIAL_STATE.lost,
  [BUSINESS.transferOut]: SERIAL_STATE.inTransit,
  [BUSINESS.purchaseReturn]: SERIAL_STATE.returnedToVendor,
};

/**
 * Books all lines of a bill, or refuses the call and names the lines that can't be booked. Nothing else changes stock.
 * A transfer is one bill: its goods leave one warehouse and enter another in the same call.
 *
 *     moveStock({ billNo, business: BUSINESS.loss }, [{ warehouseId: 41001, skuId: 800001, quantity: -2010 }]);
 */
export function moveStock(bill: Bill, lines: readonly StockLine[]) {
  const leaving = lines.filter(({ quantity }) => quantity < 0);
  // A named lot comes first, before a line without one has emptied it.
  const named = leaving.filter(({ lotCode }) => lotCode);
  const inOrder = [
    ...named,
    ...leaving.filter(({ lotCode }) => !lotCode),
    ...lines.filter(({ quantity }) => quantity > 0),
  ];
  const problems = problemsOf(inOrder);
  refuseLines(
    lines.flatMap((line) => {
      const errorMsg = problems.get(line);
      return errorMsg ? [{ ...line, errorMsg }] : [];
    }),
  );
  const before = new Map(
    lines.map((line) => [placeOf(line.warehouseId, line.skuId), { line, was: stockNow(line) }]),
  );
  for (const line of inOrder) book(line, bill);
  for (const { line, was } of before.values()) enter(line, was, bill);
}

const stockNow = ({ warehouseId, skuId }: StockLine) => stockOf(warehouseId, skuId);

function book(line: StockLine, bill: Bill) {
  if (line.serialNo) bookSerial(line, line.serialNo, bill);
  else if (line.quantity < 0) take(line);
  else put(line);
}

function bookSerial({ warehouseId, skuId, quantity }: StockLine, serialNo: string, { business }: Bill) {
  const state = quantity > 0 ? SERIAL_STATE.inStock : (LEFT_AS[business] ?? SERIAL_STATE.usedUp);
  const known = serials.rows.find((serial) => serial.serialNo === serialNo);
  const now = { warehouseId: Number(warehouseId), state };
  if (known) Object.assign(known, now);
  else serials.add({ serialNo, skuId: goods.get(skuId).id, ...now });
}

function take({ warehouseId, skuId, quantity, lotCode }: StockLine) {
  let missing = -quantity;
  for (const lot of lotsOf(warehouseId, skuId)) {
    if (lotCode && lot.lotCode !== lotCode) continue;
    const taken = Math.min(missing, lot.quantity);
    lot.quantity -= taken;
    missing -= taken;
  }
}

function put({
  warehouseId,
  skuId,
  quantity,
  lotCode = null,
  producedAt = null,
  expiresAt = null,
}: StockLine) {
  const lots = lotsOf(warehouseId, skuId);
  const lot = lots.find((one) => one.lotCode === lotCode);
  if (lot) lot.quantity += quantity;
  else holdings.value[placeOf(warehouseId, skuId)] = [...lots, { lotCode, producedAt, expiresAt, quantity }];
}

function enter(line: StockLine, before: number, { billNo, business }: Bill) {
  const after = stockNow(line);
  if (after === before) return;
  moves.add({
    id: (moves.rows.at(-1)?.id ?? 0) + 1,
    billNo,
    business,
    at: Date.now(),
    warehouseId: Number(line.warehouseId),
    skuId: goods.get(line.skuId).id,
    before,
    after,
  });
}
