/*
 * Handles orders that turn materials into products: taking them up, changing, completing,
 * cancelling and reading them. Creating and modifying go through plan, which checks the lines and
 * lets the order wait or start. Stock moves only in book, which complete calls for what the clerk
 * reports and create calls at once for an order that has already ended. What has been booked
 * stays: a finished product cannot be made again, and an order with bookings can be neither
 * modified nor cancelled.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { readJson } from '@/toolkit/host_link';
import { type Params, refuse, serverApis } from '../shop';
import { BUSINESS } from './business';
import { goods } from './goods';
import { manufactureJson } from './manufacture_json';
import {
  MANUFACTURE_STATUS,
  type ManufacturedLine,
  type ManufactureOrder,
  manufactureOrders,
  neededFor,
} from './manufacture_orders';
import { moveStock } from './move_stock';
import { refuseLines } from './refused_lines';
import { requireStore } from './stock_orders';
import { amountOf } from './texts';

const { finished, exception, waiting, processing, canceled, partFinished } = MANUFACTURE_STATUS;

const orderOf = (billNo: string) =>
  manufactureOrders.rows.find((order) => order.billNo === billNo) ?? refuse(404, `没有找到加工单 ${billNo}`);

/** The order that a request changes. */
function changedBy(params: Params) {
  const order = orderOf(params.biz_bill_no);
  // The store is checked before the caller gets hold of the order, as callers write to it
  // directly.
  requireStore(params, order.warehouseId);
  return order;
}

const isOpen = ({ status }: ManufactureOrder) =>
  status === waiting || status === processing || status === partFinished || status === exception;

/** How much of a material goes with this, of all that the order was given. */
function usedFor(order: ManufactureOrder, made: readonly Made[]) {
  // Units that turned out bad have used up materials too, so they count here.
  const needed = made.flatMap(({ line, good, lost }) => neededFor(line, good + lost));
  return order.materials.map(({ skuId, standard, actual }) => {
    // Several products may need the same material; their needs are added up.
    const share = needed
      .filter((material) => String(material.skuId) === String(skuId))
      .reduce((sum, { quantity }) => sum + quantity, 0);
    // The recipe's need is scaled by what the order was really given: with a standard of 4000 and
    // an actual 4100, a need of 1000 takes 1025. A standard of zero takes nothing, which also
    // avoids dividing by zero.
    return { skuId, quantity: standard > 0 ? (actual * share) / standard : 0 };
  });
}

/** Takes the materials of what has been made out of stock, and puts that in; what is bad is only taken. */
function book(order: ManufactureOrder, made: readonly Made[]) {
  const { billNo, warehouseId } = order;
  const used = usedFor(order, made).map(({ skuId, quantity }) => {
    // Negative because it leaves the stock, and rounded because scaling can leave fractions of a
    // thousandth.
    return { warehouseId, skuId, quantity: -Math.round(quantity) };
  });
  // The materials go first: if they do not suffice, this throws before any product comes in and
  // before the order's lines change.
  moveStock({ billNo, business: BUSINESS.usedUp }, used);
  const products = made.map(({ line, good }) => ({ warehouseId, skuId: line.skuId, quantity: good }));
  moveStock({ billNo, business: BUSINESS.made }, products);
  for (const { line, good, lost } of made) {
    // Added and not set, so that amounts booked earlier are kept.
    line.made += good;
    line.lost += lost;
    // Any booking finishes the product, even if less than planned was made.
    line.finishedAt = Date.now();
  }
  // The order ends with its last product; until then it can take further bookings.
  order.status = order.products.every(({ finishedAt }) => finishedAt) ? finished : partFinished;
}

/**
 * What was made of one product, in thousandths. The line is the order's own and not a copy, as
 * book writes the result into it.
 */
interface Made {
  line: ManufacturedLine;
  good: number;
  lost: number;
}

/**
 * Reads the lines of a request, turning texts such as '10' into 10,000. Nothing counts as made
 * yet, so replacing an order's lines is right only before its first booking.
 */
const linesOf = (params: Params): Pick<ManufactureOrder, 'products' | 'materials'> => ({
  products: params.products.map((line: Params) => ({
    skuId: line.sku_id,
    bomNo: line.bom_biz_no,
    planned: amountOf(line.plan_in_stock_str),
    made: 0,
    lost: 0,
    produceDate: line.produce_date ?? null,
  })),
  materials: params.materials.map((line: Params) => ({
    skuId: line.sku_id,
    standard: amountOf(line.stand_out_stock),
    actual: amountOf(line.actual_out_stock_str),
  })),
});

/** Takes an order up as it was sent: one that is to come waits. */
function plan(order: ManufactureOrder) {
  refuseLines(
    order.products.flatMap(({ skuId, planned, produceDate }) => {
      // Written as a negation so that NaN is refused as well as zero and less.
      if (!(planned > 0)) return [{ skuId, errorMsg: '加工数量必须大于0' }];
      // Only goods with a shelf life need a production date.
      const needsDate = goods.get(skuId).shelfLifeDays > 0;
      return needsDate && !produceDate ? [{ skuId, errorMsg: '请填写生产日期' }] : [];
    }),
  );
  order.status = order.start > Date.now() ? waiting : processing;
  return order.billNo;
}

function create(params: Params) {
  const id = manufactureOrders.nextId();
  const times = { start: params.manufacture_date_start, end: params.manufacture_date_end };
  // The number is padded to four digits, as in JG0004; longer ids are kept whole.
  const order = manufactureOrders.add({
    id,
    billNo: `JG${String(id).padStart(4, '0')}`,
    status: waiting,
    createdAt: Date.now(),
    warehouseId: Number(params.warehouse_id),
    remark: params.remark ?? null,
    groupId: params.manufacture_group_id ?? null,
    ...times,
    ...linesOf(params),
  });
  // Must come before the booking, which sets a later status that plan would overwrite.
  const billNo = plan(order);
  // Nobody says what kind of order it is: a new one that has ended was made already.
  if (order.end <= Date.now())
    book(
      order,
      order.products.map((line) => ({ line, good: line.planned, lost: 0 })),
    );
  return billNo;
}

function modify(params: Params) {
  const order = changedBy(params);
  // A partly finished order is left out because new lines would wipe what has been booked.
  if (order.status !== waiting && order.status !== processing)
    refuse(400, '该加工单当前状态不能修改，请刷新后重试');
  // An end that is not sent stays as it was, but the start has to be sent.
  const times = { start: params.manufacture_date_start, end: params.manufacture_date_end ?? order.end };
  // The stored order itself changes, and plan sets its status anew from the new start.
  return plan(Object.assign(order, { remark: params.remark ?? null, ...times, ...linesOf(params) }));
}

/** Books what the app says has been made of each product; an empty cell says "-". */
function complete(params: Params, items: readonly Params[]) {
  const order = changedBy(params);
  if (!isOpen(order)) refuse(400, '该加工单当前状态不能操作，请刷新后重试');
  // The dash is caught before amountOf, which is for numbers.
  const unitsOf = (text: string) => (text === '-' ? 0 : amountOf(text));
  const made = items.flatMap(({ sku_id, amount_str, loss_amount_str }) => {
    const line = order.products.find(({ skuId }) => String(skuId) === String(sku_id));
    // Items whose SKU is not in the order are passed over.
    return line ? [{ line, good: unitsOf(amount_str), lost: unitsOf(loss_amount_str) }] : [];
  });
  // One finished product is enough to refuse the whole request, before anything is booked for the
  // others.
  const ended = made.filter(({ line }) => line.finishedAt);
  refuseLines(ended.map(({ line: { skuId } }) => ({ skuId, errorMsg: '已加工完成，请刷新后重试' })));
  book(order, made);
  return true;
}

export default serverApis({
  'korvex.retail.stock.create.manufactureorder/1.0.1': create,
  'korvex.retail.stock.modify.manufactureorder/1.0.0': modify,

  'korvex.retail.stock.biz.manufacture.api/1.0.0/queryone': ({ business_order_no }) =>
    manufactureJson(orderOf(business_order_no)),

  'korvex.retail.stock.manufactureorder.update.part/1.0.0': (params) => complete(params, params.items),

  /** Here the lines come as a text, in camelCase. */
  'korvex.retail.stock.manufacture/1.0.0/recomplete': (params) =>
    complete(params, (readJson(params.items) as Params[]).map(MapExt.camelToSnakeCase)),

  'korvex.retail.stock.manufacture/1.0.0/cancel': (params) => {
    const order = changedBy(params);
    const cancelReason = params.cancel_reason || refuse(400, '请填写作废原因');
    // Partly finished orders are open but have moved stock already, so they cannot be cancelled.
    if (!isOpen(order) || order.status === partFinished)
      refuse(400, '该加工单当前状态不能作废，请刷新后重试');
    Object.assign(order, { status: canceled, cancelReason });
    return true;
  },
});
