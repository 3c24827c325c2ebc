/*
 * Keeps the announced deliveries and returns, and answers the app's search for them, their lines
 * and the drafts begun for them. An announcement has no status of its own: how far it is follows
 * from the stock orders that carry its number, found by `receiptOf`. The app is offered a purchase
 * until its receipt is finished or in review. The other exported functions fill in what the app
 * leaves out of a receipt, serial numbers and costs, and refuse a second receipt.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { currentStore, stores } from '../organisation/stores';
import { type Id, moment, type Params, pageOf, records, refuse, serverApis } from '../shop';
import { BUSINESS } from './business';
import { type Good, goods, nameOf } from './goods';
import { skuJson } from './goods_json';
import { isNamed } from './search_words';
import { costText } from './settings';
import { ORDER_STATUS, type StockOrder, type StockOrderLine, stockOrders } from './stock_orders';
import { askedCost, vendors } from './vendors';

/** Goods that are to come into this store: from a vendor, or back from a customer. */
export interface NotifyOrder {
  id: number;
  /**
   * Stock orders refer to the announcement by this number, so it must be unique.
   */
  billNo: string;
  /** The number of the purchase, where each of its deliveries is announced by itself. */
  purchaseNo?: string;
  /**
   * One of `BUSINESS`; on the first day either `purchaseIn` or `returnIn`.
   */
  business: number;
  vendorId: number;
  warehouseId: number;
  createdAt: number;
  lines: StockOrderLine[];
}

/**
 * The function reads `isSilverPen`, which is declared further down, so it must not run before this
 * module has loaded.
 */
export const notifyOrders = records<NotifyOrder>('notify_orders', () => {
  // The id also chooses the vendor, going round the list: with five vendors, order 7 gets the one
  // at index 2.
  const order = (id: number, billNo: string, business: number, lines: StockOrderLine[]) => ({
    id,
    billNo,
    business,
    lines,
    vendorId: vendors.rows[id % vendors.rows.length]?.id ?? 0,
    warehouseId: stores.rows[0]?.id ?? 0,
    createdAt: moment(-1, '16:00'),
  });
  // Six whole units of each, in thousandths.
  const six = (of: readonly Good[]) =>
    of.map((good) => ({ skuId: good.id, quantity: 6000, cost: askedCost(good) }));
  const plain = goods.rows.filter(({ kept }) => kept === 'plain');
  // Found by their place in the list of goods, so a good inserted before them would shift all
  // three.
  const [crackers, milk, headphones] = [19, 11, 25].map((place) => goods.rows[place]?.id ?? 0) as [
    Id,
    Id,
    Id,
  ];
  // Ids and numbers must not collide: the loop takes ids 9 to 49 with CG0005 to CG0045, and the
  // two deliveries of CG0046 take 54 and 55.
  return [
    order(1, 'CG0001', BUSINESS.purchaseIn, six(goods.rows.slice(0, 3))),
    order(2, 'CG0002', BUSINESS.purchaseIn, six(goods.rows.slice(0, 12))),
    order(3, 'TH0001', BUSINESS.returnIn, six(goods.rows.slice(0, 1))),
    order(4, 'CG0003', BUSINESS.purchaseIn, six(plain.slice(0, 120))),
    order(5, 'TH0002', BUSINESS.returnIn, [{ skuId: crackers, quantity: 5000 }]),
    order(6, 'TH0003', BUSINESS.returnIn, [
      { skuId: milk, lotCode: 'NN2401', quantity: 2000 },
      { skuId: milk, lotCode: 'NN2402', quantity: 1000 },
      { skuId: headphones, serialNo: 'EJ2399', quantity: 1000 },
    ]),
    order(7, 'TH0004', BUSINESS.returnIn, six(plain.slice(0, 130))),
    order(8, 'CG0004', BUSINESS.purchaseIn, six([...plain.slice(0, 119), ...plain.filter(isSilverPen)])),
    ...Array.from({ length: 41 }, (_, index) =>
      order(
        9 + index,
        `CG00${String(index + 5).padStart(2, '0')}`,
        BUSINESS.purchaseIn,
        six(plain.slice(index, index + 3)),
      ),
    ),
    order(50, 'TH0005', BUSINESS.returnIn, [
      { skuId: crackers, quantity: 5000 },
      { skuId: milk, lotCode: 'NN2401', quantity: 3000 },
      { skuId: milk, lotCode: 'NN2402', quantity: 1000 },
    ]),
    order(51, 'TH0006', BUSINESS.returnIn, [
      ...six(plain.slice(0, 119)),
      { skuId: headphones, serialNo: 'EJ2398', quantity: 1000 },
    ]),
    order(52, 'TH0007', BUSINESS.returnIn, six(goods.rows.slice(4, 5))),
    order(53, 'TH0008', BUSINESS.returnIn, six(goods.rows.slice(5, 6))),
    ...[1, 2].map((delivery) => ({
      ...order(53 + delivery, `CG0046-${delivery}`, BUSINESS.purchaseIn, six(plain.slice(0, delivery))),
      purchaseNo: 'CG0046',
    })),
  ];
});

/** A check holds it: what brings it in is refused. */
const isSilverPen = (good: Good) => good.isLocked && nameOf(good).startsWith('银色');

export const notifyOrderOf = (billNo: string) =>
  notifyOrders.rows.find((order) => order.billNo === billNo) ?? refuse(404, `没有找到单据 ${billNo}`);

/** The app doesn't say which serial numbers come back: that is known from what was announced. */
export function withSerialNos(billNo: string | null | undefined, line: StockOrderLine): StockOrderLine[] {
  // Without a number, or with an unknown one, nothing is announced and the line stays as it is.
  const announced = notifyOrders.rows.find((order) => order.billNo === billNo)?.lines ?? [];
  const own = announced.filter(({ skuId, serialNo }) => serialNo && skuId === line.skuId);
  if (line.serialNo || own.length === 0) return [line];
  // Splits the line into one per announced serial number and puts the bad ones last. With three
  // numbers and 1000 lost, `good` is 2000, so the first two get 0 and the third gets 1000. The
  // quantity comes from the announced line, which overwrites that of the app.
  const good = own.length * 1000 - (line.lost ?? 0);
  return own.map((one, index) => ({ ...line, ...one, lost: index * 1000 < good ? 0 : 1000 }));
}

/** By what number an order knows what announced its goods. */
const announcementOf = ({ parentOrderNo, sourceOrderNo }: StockOrder) => parentOrderNo ?? sourceOrderNo;

/** Finished or in review: nothing more can come in for what it answers. */
const isReceived = ({ status }: StockOrder) =>
  status === ORDER_STATUS.finished || status === ORDER_STATUS.waiting;

/** The receipt that somebody has begun, or finished, of an announced order. */
export function receiptOf({ billNo }: NotifyOrder): StockOrder | undefined {
  // A closed receipt doesn't count, so its goods can be received anew.
  const receipts = stockOrders.rows.filter(
    (order) => announcementOf(order) === billNo && order.status !== ORDER_STATUS.closed,
  );
  // A receipt that is finished or in review goes before a draft, even an older one; otherwise a
  // forgotten draft would make the order look open.
  return receipts.find(isReceived) ?? receipts[0];
}

/**
 * The way back from a receipt to its announcement; undefined for an order that answers none.
 */
const announcedFor = (order: StockOrder) =>
  notifyOrders.rows.find(({ billNo }) => billNo === announcementOf(order));

/** The app doesn't say what announced goods cost: the purchase does. */
export function withAnnouncedCosts(order: StockOrder): StockOrderLine[] {
  const announced = announcedFor(order)?.lines ?? [];
  // The first announced line of the SKU decides. A cost the order already has is kept, even 0, and
  // null remains where neither side knows one.
  const costOf = (skuId: Id) => announced.find((line) => line.skuId === skuId)?.cost ?? null;
  return order.lines.map((line) => ({ ...line, cost: line.cost ?? costOf(line.skuId) }));
}

/** Refuses to take in goods that another tablet has taken in. */
export function requireNotReceived(order: StockOrder) {
  const announced = announcedFor(order);
  const receipt = announced && receiptOf(announced);
  // The order itself is left out by its id, so it isn't refused because of its own status. A draft
  // on another tablet doesn't block it either.
  if (receipt && isReceived(receipt) && receipt.id !== order.id) refuse(400, '该单据已入库，请刷新后重试');
}

function draftOf(order: NotifyOrder) {
  // Null when no receipt has been begun, and also once it has gone beyond a draft.
  const receipt = receiptOf(order);
  return receipt?.status === ORDER_STATUS.draft ? receipt : null;
}

function isOpen(order: NotifyOrder) {
  // An order with a mere draft is still open, so that it can be found and continued.
  const receipt = receiptOf(order);
  return !receipt || !isReceived(receipt);
}

const draftJson = (draft: StockOrder) => ({
  id: draft.id,
  biz_bill_no: draft.billNo,
  show_order_no: draft.billNo,
  source_order_no: draft.sourceOrderNo,
  order_biz_type: draft.business,
  status: draft.status,
  lpn_id: draft.warehouseId,
  business_time: draft.createdAt,
  created_at: draft.createdAt,
  updated_at: draft.createdAt,
  remark: draft.remark ?? null,
  attachment_photos: draft.photos ?? [],
});

function search(params: Params) {
  const { name_or_no: word = '' } = params;
  // Returns are never listed here, but their lines can be asked for by number.
  const found = notifyOrders.rows.filter(
    (order) => order.business === BUSINESS.purchaseIn && isOpen(order) && isNamed(order, word),
  );
  return pageOf(found, params, (order) => {
    // Sent along so that the app knows of a receipt already begun.
    const draft = draftOf(order);
    return {
      biz_bill_no: order.billNo,
      source_order_no: order.purchaseNo ?? order.billNo,
      warehouse_id: order.warehouseId,
      warehouse_name: currentStore().name,
      created_at: order.createdAt,
      items_num: order.lines.length,
      status: 1,
      from_lpn_info: { from_lpn_id: order.vendorId, from_lpn_name: vendors.get(order.vendorId).name },
      draft_order_dto: draft ? draftJson(draft) : null,
    };
  });
}

const lines = (params: Params) =>
  pageOf(notifyOrderOf(params.biz_bill_no).lines, params, ({ skuId, quantity, ...line }) => {
    // Of the announced line only the quantity and the cost go into the reply; its lot and serial
    // number are not passed on.
    const good = goods.get(skuId);
    // The announced cost goes before that of the good. It is for 1000 thousandths, so at a cost of
    // 250 an order unit that holds 12 000 costs 3000; without an order unit both costs are the
    // same.
    const cost = line.cost ?? good.cost;
    return MapExt.camelToSnakeCase({
      ...skuJson(good),
      productName: skuJson(good).name,
      estimateNum: quantity,
      withTaxCostStr: costText(cost),
      orderUnitWithTaxCostStr: costText((cost * (good.orderUnits[0]?.holds ?? 1000)) / 1000),
    });
  });

export default serverApis({
  'korvex.retail.stock.order.notify.search/1.0.0': search,
  'korvex.retail.stock.order.notify.queryitems/1.0.0': lines,

  'korvex.retail.stock.order.notify.operate.check/1.0.0': ({ biz_bill_no }) => {
    // An unknown number is refused with 404, while a known one without a draft gives an empty
    // list.
    const draft = draftOf(notifyOrderOf(biz_bill_no));
    return draft ? [draftJson(draft)] : [];
  },
});
