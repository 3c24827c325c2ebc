/*
 * Sends a new order into stock through `postOrder`. `openRequests` is split off first, because it
 * belongs to the options of the sending and not to the JSON that `inOutRequestJson` builds.
 */
import { postOrder } from '../../../common/service/post_order';
import { readBillNo } from '../../inout/model/bill_no';
import { type InOutRequest, inOutRequestJson } from '../../inout/model/in_out_request';
import type { StockInOrderGoods } from '../../inout/model/stock_in_order_goods';

export type StockOtherInRequest = InOutRequest<StockInOrderGoods>;

export const StockOtherInService = {
  /** Creates an order into stock, and gives its number. */
  createOrder: ({ openRequests, ...request }: StockOtherInRequest) =>
    postOrder(
      'korvex.retail.stock.create.otherin/1.0.0',
      inOutRequestJson(request, { hasDates: true }),
      readBillNo,
      { openRequests },
    ),
};
