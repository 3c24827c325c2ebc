/*
 * Sends the server the closed status for one order number. The reply is not read: callers get a
 * freshly built result. An empty or null number rejects the promise before anything is sent.
 */
import { callServer, ServiceError } from '@/qel_net_plugin';
import type { Id } from '@/toolkit/model';
import { BusinessOrderStatus } from '../../definition/business_order_enum';
import { StockCheckNotifyOrderResult } from '../../model/stock_check_notify_order_result';

/** Closes the draft of a receipt for good. */
export async function closeOrRefuseNotifyOrder(biz_bill_no: string | null, warehouse_id: Id | null = null) {
  if (!biz_bill_no) throw new ServiceError({ message: '出入库单单号不能为空' });
  const params = { biz_bill_no, status: BusinessOrderStatus.closed, warehouse_id };
  return callServer(
    'korvex.retail.stock.update.order.close.or.refuse/1.0.0',
    params,
    () => new StockCheckNotifyOrderResult(),
  );
}
