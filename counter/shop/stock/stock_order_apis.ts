/*
 * Makes, changes, ends and approves orders that move stock. Short requests do their work at once,
 * and most answer with the order's number. Long receipts and approvals begin a task and answer
 * with its key; the work runs later, once the app has asked for the result often enough. A refusal
 * in that work ends the task as failed instead of failing the request that began it.
 */
import { type Params, refuse, serverApis } from '../shop';
import { bookOrder, createOrder, updateOrder } from './book_order';
import { BUSINESS } from './business';
import { sendTransfer } from './move_transfer';
import { ORDER_STATUS, orderInStore } from './stock_orders';
import { askFor, taskKind } from './tasks';
import { transferOf } from './transfers';

/**
 * Fixes the kind of business when the APIs are declared; the function it gives then takes each
 * request.
 */
const create = (business: number) => (params: Params) => ({
  biz_bill_no: createOrder(business, params).billNo,
});

/** Long receipts come in parts. */
const receive = taskKind('receive', (header, items) =>
  createOrder(BUSINESS.purchaseIn, { ...header, items }),
);
const receiveMore = taskKind('receive more', (header, items) => updateOrder({ ...header, items }));

/** Ends an order that has moved nothing yet. */
function end(params: Params) {
  const { status, refused_reason: reason } = params;
  const order = orderInStore(params);
  const { draft, waiting, refused, closed } = ORDER_STATUS;
  // A draft, waiting or refused order can be closed; any other ending needs one that is waiting. A
  // finished order can't be ended here.
  const open: number[] = status === closed ? [draft, waiting, refused] : [waiting];
  if (!open.includes(order.status)) refuse(400, '该单据当前状态不能操作，请刷新后重试');
  order.status = status;
  // Without a new reason the earlier one stays, so closing a refused order keeps why it was
  // refused.
  order.refusedReason = reason ?? order.refusedReason ?? null;
  order.auditedAt = Date.now();
  return true;
}

function accept(params: Params) {
  const order = orderInStore(params);
  if (order.status !== ORDER_STATUS.waiting) refuse(400, '该单据当前状态不能审核，请刷新后重试');
  // Comes before the audit time, so an order whose booking is refused doesn't get one.
  bookOrder(order);
  order.auditedAt = Date.now();
}

/** How an approval has ended, as the server numbers it. */
const AUDIT = { underWay: 5, done: 10, failed: -1 };

/**
 * Begun as complete, since an approval has no lines to upload.
 */
const approve = taskKind('audit', accept);

function auditResult(params: Params) {
  // Asking is what drives the approval: with the setting at 3, three questions find it under way
  // and the fourth runs `accept`.
  const end = askFor(params);
  if (!end) return { status: AUDIT.underWay };
  if (end.ok) return { status: AUDIT.done };
  const url = end.refused.length > 0 ? `https://example.com/${params.task_no}.xlsx` : null;
  return { status: AUDIT.failed, url, result: end.message };
}

export default serverApis({
  'korvex.retail.stock.create.otherout/1.0.0': create(BUSINESS.otherOut),
  'korvex.retail.stock.create.lossout/1.0.0': create(BUSINESS.loss),
  'korvex.retail.stock.create.otherin/1.0.0': create(BUSINESS.otherIn),

  'korvex.retail.stock.create.syncpurchasein/1.0.0': create(BUSINESS.purchaseIn),
  'korvex.retail.stock.update.syncpurchasein/1.0.0': (params) => ({
    biz_bill_no: updateOrder(params).billNo,
  }),
  'korvex.retail.stock.create.receivingorder/1.0.0': (params) => receive(params),
  'korvex.retail.scm.update.outinsubmitorder/1.0.0': (params) => receiveMore(params),

  'korvex.retail.scm.update.inoutorder/1.0.0': (params) => updateOrder(params).billNo,

  'korvex.retail.stock.sending.create.sync/1.1.0': (params) =>
    sendTransfer(transferOf(params.source_order_no), params).billNo,

  'korvex.retail.stock.update.order.close.or.refuse/1.0.0': end,

  'korvex.retail.stock.order.agree.inout/1.0.0': (params) => approve(params, true),
  'korvex.retail.stock.order.query.audit.result/1.0.0': auditResult,
});
