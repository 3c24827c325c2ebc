import { readJson } from '@/toolkit/host_link';
import { type Params, refuse, serverApis } from '../shop';
import { bookOrder, createOrder, isTransfer } from './book_order';
import { BUSINESS } from './business';
import { ORDER_STATUS, stockOrderOf } from './stock_orders';

const create = (business: number) => (params: Params) => ({
  biz_bill_no: createOrder(business, params).billNo,
});

const orderOf = (billNo: string) => stockOrderOf(billNo) ?? refuse(404, `没有找到单据 ${billNo}`);

/** Ends an order that has moved nothing yet. */
function end(billNo: string, status: number, reason: string | null = null) {
  const order = orderOf(billNo);
  if (order.status !== ORDER_STATUS.draft && order.status !== ORDER_STATUS.waiting)
    refuse(400, '该单据当前状态不能操作，请刷新后重试');
  order.status = status;
  order.refusedReason = reason;
  return true;
}

function reviewTransfer({ biz_bill_nos, is_ok, refused_reason = null }: Params) {
  for (const billNo of readJson(biz_bill_nos) as string[]) {
    const order = orderOf(billNo);
    if (!isTransfer(order)) refuse(400, '该单据不是调拨单');
    if (!is_ok) end(billNo, ORDER_STATUS.refused, refused_reason);
    else if (order.status !== ORDER_STATUS.waiting) refuse(400, '该单据当前状态不能审核，请刷新后重试');
    else bookOrder(order);
  }
  return true;
}

export default serverApis({
  'korvex.retail.stock.create.otherout/1.0.0': create(BUSINESS.otherOut),
  'korvex.retail.stock.create.lossout/1.0.0': create(BUSINESS.loss),
  'korvex.retail.stock.create.otherin/1.0.0': create(BUSINESS.otherIn),

  'korvex.retail.stock.sending.create.sync/1.1.0': (params) =>
    createOrder(BUSINESS.transferOut, params, {
      warehouseId: Number(params.from_lpn_id),
      toWarehouseId: Number(params.to_lpn_id),
    }).billNo,

  'korvex.retail.stock.update.order.close.or.refuse/1.0.0': ({ biz_bill_no, status, refused_reason }) =>
    end(biz_bill_no, status, refused_reason),

  'korvex.retail.stock.biz.stockallot.api/1.0.0/check': reviewTransfer,
  'korvex.retail.stock.biz.stockallot.api/1.0.0/close': ({ biz_bill_no }) =>
    end(biz_bill_no, ORDER_STATUS.closed),
});
