/*
 * Turns stored stock orders into the JSON that the app reads: a row for lists, and a header with
 * items for a single order. `orderRow` and `orderHeader` both build on `orderJson`. `itemsOf`
 * groups the lines of an order, and `orderItem` takes one such group: its first line gives SKU,
 * cost, unit and dates, while the quantity is summed over the whole group. Quantities are in
 * thousandths of a stock unit, so each product of quantity and price is divided by 1000.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { warehouseName } from '../organisation/warehouses';
import { signedIn } from '../staff/staff';
import { BUSINESS, BUSINESS_NAMES } from './business';
import { type Good, goods } from './goods';
import { skuJson } from './goods_json';
import { lastCostOf } from './last_cost';
import { holdsOf, totalOf } from './order_lines';
import { reasons } from './reasons';
import { costText } from './settings';
import type { StockOrder, StockOrderLine } from './stock_orders';
import { amountText, datesOf, priceText } from './texts';
import { vendors } from './vendors';

/**
 * A quantity of 24_000 at a price of 100 adds 2400. The sum is not rounded here: 1500 at 333 gives
 * 499.5, and the text functions get that fraction.
 */
const sumOf = (lines: readonly StockOrderLine[], priceOf: (line: StockOrderLine) => number) =>
  lines.reduce((sum, line) => sum + (line.quantity * priceOf(line)) / 1000, 0);

/**
 * A cost of 0 counts as a cost. Just a missing one falls back to what the good costs at the time
 * of the call, so such a line can show another amount later.
 */
const costOfLine = ({ skuId, cost }: StockOrderLine) => cost ?? goods.get(skuId).cost;

/** Lots and serial numbers of a SKU are one line to the app; it asks for them by themselves. */
export function itemsOf(order: StockOrder): StockOrderLine[][] {
  const items: StockOrderLine[][] = [];
  const bySku = new Map<unknown, StockOrderLine[]>();
  for (const line of order.lines) {
    // A line without lot or serial number starts an item of its own, even if its SKU is known.
    // Later lots then join that newest item: lot L1, lot L2, a plain line and lot L3 of one SKU
    // become [L1, L2] and [plain, L3].
    const known = bySku.get(line.skuId);
    if (known && (line.lotCode || line.serialNo)) known.push(line);
    else {
      // The map and the result hold the same array, so a later push into `known` also shows up in
      // `items`.
      bySku.set(line.skuId, [line]);
      items.push(bySku.get(line.skuId) as StockOrderLine[]);
    }
  }
  return items;
}

const businessNameOf = ({ business, reason }: StockOrder) => {
  // The kind is cut from the reason before it is put in front, so it is not told twice: for a kind
  // K, the reasons "K-broken" and "broken" both give "K-broken".
  const isOwn = business === BUSINESS.otherIn || business === BUSINESS.otherOut;
  const why = reasons.find(reason ?? 0)?.name;
  const kind = BUSINESS_NAMES[business];
  return isOwn && why ? `${kind}-${why.replace(`${kind}-`, '')}` : kind;
};

/** What headers and rows of lists both tell. */
const orderJson = (order: StockOrder) => ({
  bizBillNo: order.billNo,
  businessDetailName: businessNameOf(order),
  businessTime: order.businessTime ?? order.createdAt,
  createdAt: order.createdAt,
  customTypeName: reasons.find(order.reason ?? 0)?.name ?? null,
  itemsNum: itemsOf(order).length,
  lpnId: order.warehouseId,
  operatorName: signedIn().name,
  orderBizType: order.business,
  sourceOrderNo: order.sourceOrderNo ?? null,
  status: order.status,
  vendorName: vendors.find(order.vendorId ?? 0)?.name ?? null,
  warehouseName: warehouseName(order.warehouseId),
});

/** An order in a list, in camelCase. */
export const orderRow = (order: StockOrder) => ({
  ...orderJson(order),
  totalNum: totalOf(order.lines),
  totalNumStr: amountText(totalOf(order.lines)),
});

/** The header of an order, in snake_case. */
export function orderHeader(order: StockOrder) {
  const cost = costText(sumOf(order.lines, costOfLine));
  // Without a target warehouse this is null, and each `toWarehouseId &&` below passes that null
  // on, so the from and to fields are either filled together or null together.
  const { toWarehouseId = null } = order;
  return MapExt.camelToSnakeCase({
    ...orderJson(order),
    customFieldMap: {
      totalSalePriceStr: priceText(sumOf(order.lines, ({ skuId }) => goods.get(skuId).price)),
      reverted: order.isReverted ?? false,
      revertOrderNo: null,
    },
    customType: order.reason ?? null,
    vendorId: order.vendorId ?? null,
    parentOrderNo: order.parentOrderNo ?? null,
    showOrderNo: order.billNo,
    totalAmountStr: amountText(totalOf(order.lines)),
    totalWithTaxAmountStr: cost,
    remark: order.remark ?? null,
    attachmentPhotos: order.photos ?? [],
    auditName: order.auditedAt ? signedIn().name : null,
    auditTime: order.auditedAt ?? null,
    refusedReason: order.refusedReason ?? null,
    fromLpnId: toWarehouseId && order.warehouseId,
    fromLpnName: toWarehouseId && warehouseName(order.warehouseId),
    toLpnId: toWarehouseId,
    toLpnName: toWarehouseId && warehouseName(toWarehouseId),
  });
}

function unitsOf(good: Good, quantity: number, orderUnit: string | null, cost: number) {
  // With 24_000 to a box, a quantity of 48_000 is 2000, or two boxes, and a unit cost of 95 makes
  // 2280 a box. Without an order unit `holds` is 1000, which leaves both figures as they are.
  const holds = holdsOf(good, orderUnit);
  const ordered = (quantity * 1000) / holds;
  return {
    orderUnit: orderUnit ?? good.unit,
    unitTransformTimes: holds,
    orderAmount: Math.round(ordered),
    orderAmountStr: amountText(ordered),
    orderUnitWithTaxCostStr: costText((cost * holds) / 1000, 6),
  };
}

/** How much of what came back is good. */
export function returnedOf(lines: readonly StockOrderLine[]) {
  const lostAmount = lines.reduce((sum, { lost = 0 }) => sum + lost, 0);
  const goodAmount = totalOf(lines) - lostAmount;
  return {
    goodAmount,
    goodAmountStr: amountText(goodAmount),
    lossAmount: lostAmount,
    lossAmountStr: amountText(lostAmount),
    estimateNumStr: amountText(totalOf(lines)),
  };
}

/** A line of an order, in snake_case. */
export function orderItem(order: StockOrder, lines: readonly StockOrderLine[]) {
  // The group must have at least one line: the cast hides an empty one from the type check, and
  // reading `skuId` would then throw.
  const [line] = lines as [StockOrderLine];
  const good = goods.get(line.skuId);
  const quantity = totalOf(lines);
  const cost = costOfLine(line);
  const sku = skuJson(good, order.warehouseId);
  const holds = holdsOf(good, line.orderUnit);
  const lastCost = lastCostOf(good);
  // The order of the spreads matters, as later keys win over those of `skuJson`. For an order that
  // is no return the condition is false, and spreading false adds nothing.
  return MapExt.camelToSnakeCase({
    ...sku,
    ...unitsOf(good, quantity, line.orderUnit ?? null, cost),
    bizBillNo: order.billNo,
    productName: sku.name,
    amount: quantity,
    amountStr: amountText(quantity),
    withTaxCostStr: costText(cost, 6),
    withTaxAmountStr: costText((cost * quantity) / 1000),
    ...(order.business === BUSINESS.returnIn && returnedOf(lines)),
    produceDate: line.producedAt ?? null,
    ...datesOf(line),
    remark: line.remark ?? null,
    customFieldMap: {
      salePriceStr: priceText(good.price),
      salePriceAmountStr: priceText((good.price * quantity) / 1000),
      orderUnitSalePriceStr: priceText((good.price * holds) / 1000),
      lastWithTaxCostStr: costText(lastCost),
      orderUnitLastWithTaxCostStr: costText((lastCost * holds) / 1000),
    },
  });
}
