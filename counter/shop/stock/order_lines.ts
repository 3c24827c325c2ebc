import { type Params, refuse } from '../shop';
import { type Good, goods } from './goods';
import type { StockOrderLine } from './stock_orders';
import { amountOf, amountText, costOf, timeOf } from './texts';

/** How many thousandths of the stock unit one of an order unit holds. */
export const holdsOf = (good: Good | undefined, orderUnit: string | null | undefined) =>
  good?.orderUnits.find(({ name }) => name === orderUnit)?.holds ?? 1000;

/** Refuses a quantity that says something else in the order unit. Three decimals of a 箱 are not always whole 瓶. */
export function checkUnits(
  good: Good | undefined,
  quantity: number,
  ordered: string | null,
  orderUnit: string,
) {
  const holds = holdsOf(good, orderUnit);
  if (ordered !== null && Math.abs(amountOf(ordered) * holds - quantity * 1000) > holds / 2 + 1000)
    refuse(400, `${ordered}${orderUnit} 与 ${amountText(quantity)}${good?.unit} 不符`);
}

/** How much some lines move together. */
export const totalOf = (lines: readonly { quantity: number }[]) =>
  lines.reduce((sum, { quantity }) => sum + quantity, 0);

/** Where a whole 箱 has a price, one of the stock unit may have no round one. */
function costOfItem(
  { order_unit_with_tax_cost_str: ofUnit, with_tax_cost_str: ofOne }: Params,
  holds: number,
) {
  const cost = costOf(ofUnit);
  return cost === null ? costOf(ofOne) : (cost * 1000) / holds;
}

/** A line as the app sends it. */
export function lineOfItem(item: Params): StockOrderLine {
  const good = goods.find(item.sku_id);
  const { order_unit: orderUnit = null, order_unit_num_str: ordered } = item;
  const quantity = amountOf(item.stock_num_str ?? item.stock_out_num_str);
  checkUnits(good, quantity, ordered ?? null, orderUnit);
  return {
    skuId: good?.id ?? item.sku_id,
    quantity,
    lotCode: item.lot_code ?? null,
    serialNo: item.serial_no ?? null,
    producedAt: timeOf(item.produce_date_str),
    expiresAt: timeOf(item.expiry_date_str),
    remark: item.remark ?? null,
    cost: costOfItem(item, holdsOf(good, orderUnit)),
    lost: amountOf(item.loss_stock_num_str ?? item.loss_num_str),
    orderUnit,
  };
}

/** How a line has changed, as the app sends it. */
export const OPERATION = { added: 1, changed: 2, deleted: 3 };

/** Whether two lines are about the same goods, of the same lot or with the same serial number. */
export const isSame = (a: StockOrderLine, b: StockOrderLine) =>
  String(a.skuId) === String(b.skuId) &&
  (a.lotCode ?? null) === (b.lotCode ?? null) &&
  (a.serialNo ?? null) === (b.serialNo ?? null);

/**
 * The lines of an order after the app has sent what has changed in them. Without a new cost the old one stays.
 * A SKU can be in an order several times, but not in one that is `distinct`.
 */
export function linesAfter(
  lines: readonly StockOrderLine[],
  items: readonly Params[],
  { lineOf = lineOfItem, distinct = false } = {},
): StockOrderLine[] {
  let now = [...lines];
  for (const item of items) {
    const line = lineOf(item);
    const place = now.findIndex((one) => isSame(one, line));
    if (item.operate_type === OPERATION.deleted) now = now.filter((one) => !isSame(one, line));
    else if (place < 0 || (item.operate_type === OPERATION.added && !distinct)) now.push(line);
    else now[place] = { ...line, cost: line.cost ?? now[place]?.cost ?? null };
  }
  return now;
}
