import { MapExt } from '@/common_plugin/utils/map_ext';
import { serverApis } from '../shop';
import { createOrder, revertOrder } from './book_order';
import { revertTransfer } from './move_transfer';
import { orderInStore } from './stock_orders';
import { askFor, taskKind } from './tasks';

/** How a revert has ended, as the server numbers it. */
const STATUS = { underWay: 5, done: 10, failed: -1 };

/** Moves the goods of an order back; what it gives is the number of the copy, where one was asked for. */
const begin = taskKind('revert', (params) => {
  const order = orderInStore(params);
  revertTransfer(order);
  revertOrder(order);
  if (!params.copy_self) return null;
  const { business, warehouseId, lines, reason = null } = order;
  const copied = { warehouseId, reason, lines: lines.map((line) => ({ ...line })) };
  return createOrder(business, { commit_status: 0 }, copied).billNo;
});

export default serverApis({
  'korvex.retail.out.order.revert.create.task/1.0.0': (params) => begin(params, true),

  'korvex.retail.out.order.revert.query.task/1.0.0': (params) => {
    const end = askFor(params);
    if (!end) return { status: STATUS.underWay };
    if (end.ok) return { status: STATUS.done, biz_bill_no: end.result };
    return {
      status: STATUS.failed,
      error_message: end.message,
      total_size: end.refused.length,
      error_items: end.refused.map((line) => MapExt.camelToSnakeCase(line)),
    };
  },
});
