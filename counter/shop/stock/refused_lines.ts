/*
 * Decides which stock lines can't be booked and turns them into the error the app shows.
 * problemsOf takes the lines in order and gives back a map from line to message, reading stock and
 * serial numbers but changing neither. refuseLines ends the call with a 400 that lists refused
 * lines, each in the form itemOf gives it.
 */
import { type Id, refuse } from '../shop';
import { goods, nameOf, specText } from './goods';
import { SERIAL_STATE, serials } from './serials';
import { spus } from './spus';
import type { StockLine } from './stock_line';
import { stockOf } from './stock_of';

interface RefusedLine {
  skuId: Id | string;
  errorMsg: string;
  lotCode?: string | null | undefined;
  serialNo?: string | null | undefined;
}

/** What the app is told of a line that the server refuses. */
export function itemOf({ skuId, errorMsg, lotCode = null, serialNo = null }: RefusedLine) {
  const good = goods.find(skuId);
  const named = good && {
    productName: spus.find(good.spuId)?.name,
    specifications: specText(good),
    skuNo: good.skuNo,
    skuCode: good.barcode,
    unit: good.unit,
  };
  // An unknown SKU keeps the id it came with and gets no names, as spreading undefined adds
  // nothing.
  return { skuId: good?.id ?? skuId, errorMsg, lotCode, serialNo, ...named };
}

/** Ends a server API when it can't book these lines. */
export function refuseLines(refused: readonly RefusedLine[]) {
  const [first] = refused;
  // An empty list refuses nothing, so a caller need not check first.
  if (!first) return;
  const good = goods.find(first.skuId);
  const message = `${good ? nameOf(good) : first.skuId}：${first.errorMsg}`;
  refuse(400, message, { totalSize: refused.length, errorItems: refused.map(itemOf) });
}

/** Why lines cannot be booked; for each, those before it count as booked. */
export function problemsOf(lines: readonly StockLine[]): Map<StockLine, string> {
  const left = new Map<string, number>();
  const moved = new Set<string>();

  function isShort({ warehouseId, skuId, quantity, lotCode }: StockLine): boolean {
    // A line with a lot has to fit the SKU's total, under undefined, and the lot itself. With 3000
    // in all and 2000 in the lot, -2500 leaves 500 and -500, so it is short.
    const rests = (lotCode ? [undefined, lotCode] : [undefined]).map((lot) => {
      const key = `${warehouseId}/${skuId}/${lot}`;
      return [key, (left.get(key) ?? stockOf(warehouseId, skuId, lot)) + quantity] as const;
    });
    if (rests.some(([, rest]) => rest < 0)) return true;
    // Written only after both rests hold, so a refused line takes nothing from those after it.
    for (const [key, rest] of rests) left.set(key, rest);
    return false;
  }

  function serialProblem({ warehouseId, skuId, quantity, serialNo }: StockLine): string | null {
    // Quantities are thousandths, so 1000 either way is the single piece that a serial number
    // stands for.
    if (!serialNo || Math.abs(quantity) !== 1000) return '请逐个录入唯一码';
    const known = serials.rows.find((serial) => serial.serialNo === serialNo);
    // A serial number that an earlier line took out is no longer here: it can't leave twice, but
    // it may come in again.
    const isHere = known?.state === SERIAL_STATE.inStock && !moved.has(`out ${serialNo}`);
    const way = quantity < 0 ? 'out' : 'in';
    if (way === 'in' && (isHere || moved.has(`in ${serialNo}`))) return '唯一码已存在';
    const isOurs =
      String(known?.warehouseId) === String(warehouseId) && String(known?.skuId) === String(skuId);
    if (way === 'out' && !(isHere && isOurs)) return '唯一码不在库';
    moved.add(`${way} ${serialNo}`);
    return null;
  }

  function problemOf(line: StockLine): string | null {
    const good = goods.find(line.skuId);
    if (!good) return '商品不存在';
    if (good.isLocked) return '商品盘点中，不可出入库';
    if (!Number.isInteger(line.quantity)) return '数量最多三位小数';
    if (good.kept === 'bySerialNo') return serialProblem(line);
    return line.quantity < 0 && isShort(line) ? '库存不足' : null;
  }

  const problems = new Map<StockLine, string>();
  for (const line of lines) {
    const problem = problemOf(line);
    if (problem) problems.set(line, problem);
  }
  return problems;
}
