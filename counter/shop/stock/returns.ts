/*
 * Serves customer returns to the app: their list and detail, the items with their lots and serial
 * numbers, and the receipt that takes the goods in. How far a return is gets worked out from its
 * receipt each time, so a booked receipt shows in list and detail without another step. Lines are
 * grouped by SKU before they are shown, and returnJson and goodsJson build the parts that the
 * answers share. The call that creates a receipt also serves transfers, told apart by order_type.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { stores } from '../organisation/stores';
import { type Params, pageOf, refuse, serverApis } from '../shop';
import { signedIn } from '../staff/staff';
import { createOrder } from './book_order';
import { BUSINESS } from './business';
import { goods } from './goods';
import { skuJson } from './goods_json';
import { receiveTransfer } from './move_transfer';
import { type NotifyOrder, notifyOrderOf, notifyOrders, receiptOf } from './notify_orders';
import { returnedOf } from './order_json';
import { totalOf } from './order_lines';
import { isBetween, isNamed } from './search_words';
import { lotsOf } from './stock_of';
import { ORDER_STATUS, requireStore, type StockOrderLine } from './stock_orders';
import { amountText, datesOf } from './texts';
import { transferOf } from './transfers';

/** How far a return is: the list and the detail number it each in their own way. */
const STATUS = {
  waiting: { inList: 1, inDetail: 0 },
  unconfirmed: { inList: 5, inDetail: 4 },
  finished: { inList: 2, inDetail: 1 },
};

/**
 * Gives one of the STATUS objects itself, as callers compare with ===; a copy would never match. A
 * return with no receipt counts as waiting, one with a saved receipt as unconfirmed.
 */
function statusOf(order: NotifyOrder) {
  const receipt = receiptOf(order);
  if (receipt?.status === ORDER_STATUS.finished) return STATUS.finished;
  return receipt?.status === ORDER_STATUS.waiting ? STATUS.unconfirmed : STATUS.waiting;
}

/** A return is known to the customer's side under a number of its own. */
const saleNoOf = ({ billNo }: NotifyOrder) => billNo.replace('TH', 'XS');

/** The lots and serial numbers of a SKU are one line. */
const linesOf = ({ lines }: NotifyOrder): StockOrderLine[][] =>
  [...new Set(lines.map(({ skuId }) => skuId))].map((id) => lines.filter(({ skuId }) => skuId === id));

/** What list, detail and return all tell. */
function returnJson(order: NotifyOrder) {
  // Stays 0 until the receipt is finished, so amounts that are only saved don't show as received.
  const received = statusOf(order) === STATUS.finished ? totalOf(receiptOf(order)?.lines ?? []) : 0;
  const store = stores.get(order.warehouseId);
  // Grouped by SKU, so itemsNum counts SKUs: two lots of milk and one line of crackers make 2, not
  // 3.
  const lines = linesOf(order);
  return {
    id: order.id,
    bizBillNo: order.billNo,
    refundOrderNo: order.billNo,
    lpnId: order.warehouseId,
    warehouseId: order.warehouseId,
    warehouseName: store.name,
    toLpnInfo: { toLpnId: order.warehouseId, toLpnName: store.name },
    operatorName: signedIn().name,
    createdAt: order.createdAt,
    updatedAt: receiptOf(order)?.createdAt ?? order.createdAt,
    itemsNum: lines.length,
    itemsNumStr: String(lines.length),
    totalEstimateNumStr: amountText(totalOf(order.lines)),
    totalActualNumStr: amountText(received),
  };
}

/**
 * A status that isn't given falls back to the order's own, which then equals itself, so each
 * status passes. The number compared is the one of the list, not that of the detail.
 */
function search(params: Params) {
  const found = notifyOrders.rows.filter(
    (order) =>
      order.business === BUSINESS.returnIn &&
      (params.status ?? statusOf(order).inList) === statusOf(order).inList &&
      isBetween(order.createdAt, params) &&
      isNamed(order, params.name_or_no ?? ''),
  );
  // The last rows come first. filter has made a new array, so reversing it leaves the order of
  // notifyOrders.rows alone.
  return pageOf(found.reverse(), params, (order) => ({
    ...returnJson(order),
    sourceOrderNo: order.billNo,
    status: statusOf(order).inList,
  }));
}

/**
 * Takes lines of one SKU and reads it from the first, so the list must not be empty. The groups of
 * linesOf meet this, as each is built from a SKU that has lines.
 */
function goodsJson(lines: readonly StockOrderLine[]) {
  const { skuId } = lines[0] as StockOrderLine;
  const sku = skuJson(goods.get(skuId));
  const { skuNo, skuCode, name: productName, specifications, unit, isSerialItem, isLotCodeItem } = sku;
  const shown = { skuId, skuNo, skuCode, productName, specifications, unit, isSerialItem, isLotCodeItem };
  return { ...shown, pictureUrl: sku.photoUrl, isMultiUnit: sku.isMultiUnit };
}

function detail(params: Params) {
  const order = notifyOrderOf(params.biz_bill_no);
  const received = receiptOf(order)?.lines ?? [];
  // Pages count SKUs, not lines, so the lots of a SKU are never split between two pages.
  const page = pageOf(linesOf(order), params, (lines) => {
    const shown = goodsJson(lines);
    // Adds up what the receipt holds of this SKU and takes only the good part: 5 expected with 2
    // written off show '3'. Until the receipt is finished '0' is shown instead.
    const { goodAmountStr } = returnedOf(received.filter(({ skuId }) => skuId === shown.skuId));
    const expected = amountText(totalOf(lines));
    const actual = statusOf(order) === STATUS.finished ? goodAmountStr : '0';
    return { ...shown, estimateNumStr: expected, estimateInNumStr: expected, actualInAmountStr: actual };
  });
  return { ...returnJson(order), sourceOrderNo: order.billNo, status: statusOf(order).inDetail, ...page };
}

/**
 * An unknown number answers null. The source number given here is the customer's, XS0003 for
 * TH0003, and it is the one that lots looks up.
 */
function returned({ refund_order_no }: Params) {
  const order = notifyOrders.rows.find(({ billNo }) => billNo === refund_order_no);
  if (!order) return null;
  const returnOrderItems = linesOf(order).map((lines) => ({
    ...goodsJson(lines),
    returnNum: totalOf(lines),
    returnNumStr: amountText(totalOf(lines)),
  }));
  return { ...returnJson(order), sourceOrderNo: saleNoOf(order), returnOrderItems };
}

/**
 * Expects the customer's number, so TH0003 itself finds nothing here. An unknown number gives an
 * empty page, and lines without a lot code are left out.
 */
function lots(params: Params) {
  const order = notifyOrders.rows.find((one) => saleNoOf(one) === params.biz_bill_no);
  const found = order?.lines.filter(({ lotCode }) => lotCode) ?? [];
  return pageOf(found, params, ({ skuId, lotCode, quantity }) => {
    // The amount is what was returned, while the dates come from the store's own lots; a lot the
    // store doesn't know is still listed.
    const known = lotsOf(order?.warehouseId ?? 0, skuId).find((lot) => lot.lotCode === lotCode);
    return { skuId, lotCode, stockNumStr: amountText(quantity), ...datesOf(known ?? {}) };
  });
}

/** What a receipt answers, as the server numbers it. */
const OF_TRANSFER = 3;

function receive(params: Params) {
  // A transfer is answered here, before the checks of store and date below, which are for returns
  // only.
  if (params.order_type === OF_TRANSFER)
    return { biz_bill_no: receiveTransfer(transferOf(params.source_order_no), params).billNo };
  const { billNo, warehouseId } = notifyOrderOf(params.source_order_no);
  requireStore(params, warehouseId);
  // Has to come before createOrder, so that a receipt without a date leaves no order behind.
  if (!params.business_time) refuse(400, '请选择入库日期');
  // The number of the notice is set after the spread, so it wins over the one in the request.
  return { biz_bill_no: createOrder(BUSINESS.returnIn, { ...params, source_order_no: billNo }).billNo };
}

/**
 * In the query for serial numbers, a line without one adds an empty array, which flatMap drops;
 * its SKU is still listed, with no numbers.
 */
export default serverApis({
  'korvex.retail.stock.receiving.order/1.0.0/search': search,
  'korvex.retail.stock.receiving.order.queryone/1.0.0/paged': detail,
  'korvex.retail.stock.biz.returnorder.api/1.0.0/queryone': returned,
  'korvex.retail.lot.inventory.query.salesreturnnum/2.0.0': lots,
  'korvex.retail.scm.create.syncreceiving/1.0.0': receive,

  'korvex.retail.stock.biz.returnorder.serialno/1.0.0/query': ({ refund_order_no }) =>
    linesOf(notifyOrderOf(refund_order_no)).map((lines) =>
      MapExt.camelToSnakeCase({
        skuId: lines[0]?.skuId,
        serialNos: lines.flatMap(({ serialNo }) => serialNo ?? []),
      }),
    ),
});
