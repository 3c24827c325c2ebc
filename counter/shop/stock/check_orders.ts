/*
 * Shows stock checks to the app, as a list and in detail. A check is a stock order whose business
 * is `check`. For the detail its lines are grouped by SKU and lot, each group is compared with the
 * booked stock, and the differences are summed into surplus and shortage. The list needs only
 * `rowJson`, which the detail also builds on.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { warehouseName } from '../organisation/warehouses';
import { type Params, pageOf, refuse, serverApis } from '../shop';
import { signedIn } from '../staff/staff';
import { BUSINESS } from './business';
import { checkTemplates } from './check_templates';
import { booksOf } from './counts';
import { goods } from './goods';
import { skuJson } from './goods_json';
import { totalOf } from './order_lines';
import { among, isBetween, isNamed } from './search_words';
import { type StockOrder, type StockOrderLine, stockOrderOf, stockOrders } from './stock_orders';
import { amountText, priceText } from './texts';

/** Begun by the shop itself, not by the headquarters. */
const DAILY = 2;

/**
 * An order of another kind is refused with the same 404 as a number that doesn't exist.
 */
export const checkOf = (billNo: string) => {
  const order = stockOrderOf(billNo);
  return order?.business === BUSINESS.check ? order : refuse(404, `没有找到盘点单 ${billNo}`);
};

/** Serial numbers of a SKU are one line to the app; each of its lots is one. */
function linesOf(check: StockOrder): StockOrderLine[][] {
  const lines = new Map<string, StockOrderLine[]>();
  for (const line of check.lines) {
    // Three serial numbers of one SKU share a key and form one group, while two lots of a SKU form
    // two. The map keeps the order in which the keys first appear.
    const key = `${line.skuId}/${line.lotCode ?? ''}`;
    lines.set(key, [...(lines.get(key) ?? []), line]);
  }
  return [...lines.values()];
}

function countOf(check: StockOrder, lines: readonly StockOrderLine[]) {
  // The cast holds because `linesOf` never makes an empty group.
  const [{ skuId }] = lines as [StockOrderLine];
  const counted = totalOf(lines);
  const expected = lines.reduce((sum, line) => sum + booksOf(check, line), 0);
  // Negative when goods are missing: 5000 counted against 6000 expected gives -1000.
  return { counted, expected, difference: counted - expected, price: goods.get(skuId).price };
}

/** The serial numbers that were found. */
const thingsIn = (lines: readonly StockOrderLine[]) =>
  lines.flatMap(({ serialNo, quantity }) => (serialNo && quantity > 0 ? serialNo : []));

function itemJson(check: StockOrder, lines: readonly StockOrderLine[]) {
  // The first line speaks for its group on the lot code, the remark and whether it was counted.
  const [line] = lines as [StockOrderLine];
  const good = goods.get(line.skuId);
  const { counted, expected, difference, price } = countOf(check, lines);
  const sku = skuJson(good, check.warehouseId);
  // An uncounted group has a blank real amount, so the app can tell it from a count of zero.
  // Quantities are in thousandths, hence the division: a price of 350 and a difference of -2000
  // give -700.
  return MapExt.camelToSnakeCase({
    ...sku,
    productName: sku.name,
    bizBillNo: check.billNo,
    snapshotNumStr: amountText(expected),
    oldAmountStr: amountText(expected),
    realAmountStr: line.isUncounted ? '' : amountText(counted),
    checkDiffNumStr: amountText(difference),
    serialNos: good.kept === 'bySerialNo' ? thingsIn(lines) : null,
    lotCode: line.lotCode ?? null,
    remark: line.remark ?? null,
    salePriceStr: priceText(price),
    salePriceAmountStr: priceText((price * difference) / 1000),
  });
}

/**
 * `totalSize` counts distinct SKUs, so two lots of one SKU count once here although they are two
 * lines in the detail.
 */
const rowJson = (check: StockOrder) => ({
  bizBillNo: check.billNo,
  createdAt: check.createdAt,
  businessTime: check.businessTime ?? check.createdAt,
  status: check.status,
  type: DAILY,
  operatorName: signedIn().name,
  warehouseName: warehouseName(check.warehouseId),
  warehouseId: check.warehouseId,
  totalSize: new Set(check.lines.map(({ skuId }) => skuId)).size,
  totalNumStr: amountText(totalOf(check.lines)),
});

function orderJson(check: StockOrder, params: Params) {
  const lines = linesOf(check);
  // Groups not yet counted are left out, or their whole expected stock would appear as a shortage.
  const counts = lines.filter(([line]) => !line?.isUncounted).map((own) => countOf(check, own));
  // A sign of 1 picks surpluses and -1 shortages; groups without a difference are in neither.
  const found = (sign: number) => counts.filter(({ difference }) => difference * sign > 0);
  /** In thousandths, unlike all other texts. */
  const amount = (sign: number) =>
    String(found(sign).reduce((sum, { difference }) => sum + difference * sign, 0));
  // Multiplying by the sign makes both sums positive. A surplus of 2000 at a price of 300 is worth
  // 600, a shortage of 1000 at 500 is worth 500.
  const worth = (sign: number) =>
    priceText(
      found(sign).reduce((sum, { difference, price }) => sum + (difference * sign * price) / 1000, 0),
    );
  const { templateNo = null } = check;
  // The totals cover the whole check, while only the items are paged. These stand outside the key
  // conversion because `itemJson` has already done it.
  return {
    ...MapExt.camelToSnakeCase({
      ...rowJson(check),
      remark: check.remark ?? null,
      templateNo,
      templateName: checkTemplates.rows.find((template) => template.no === templateNo)?.name ?? null,
      totalNum: counts.reduce((sum, { counted }) => sum + counted, 0),
      totalCheckInNumStr: amount(1),
      totalCheckOutNumStr: amount(-1),
      totalCheckInSalePriceStr: worth(1),
      totalCheckOutSalePriceStr: worth(-1),
    }),
    stock_check_items: pageOf(lines, params, (own) => itemJson(check, own)).items,
  };
}

function search(params: Params) {
  const found = stockOrders.rows.filter(
    (order) =>
      order.business === BUSINESS.check &&
      among(params.task_status, order.status) &&
      isBetween(order.createdAt, params) &&
      isNamed(order, params.name_or_no ?? ''),
  );
  // `filter` made a new array, so reversing it puts the latest added first without touching the
  // stored order.
  const { items, paginator } = pageOf(found.reverse(), params, rowJson);
  return { stockTaskModels: items, paginator };
}

export default serverApis({
  'korvex.retail.product.search.stocktask.api/1.0.0/search': search,
  'korvex.retail.stock.check.query.orderanditems/1.0.0': (params) =>
    orderJson(checkOf(params.biz_bill_no), params),
});
