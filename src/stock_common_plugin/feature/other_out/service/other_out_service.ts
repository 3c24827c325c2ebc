import { postOrder } from '../../../common/service/post_order';
import { readBillNo } from '../../inout/model/bill_no';
import { type InOutRequest, inOutRequestJson } from '../../inout/model/in_out_request';
import type { StockOutOrderGoods } from '../../inout/model/stock_out_order_goods';

export type StockOtherOutRequest = InOutRequest<StockOutOrderGoods>;

export const LOSS_OUT_API = 'korvex.retail.stock.create.lossout/1.0.0';

export const StockOtherOutService = {
  /** Creates an order out of stock, or a loss with `LOSS_OUT_API`, and gives its number. */
  createOrder: (
    { openRequests, ...request }: StockOtherOutRequest,
    { api = 'korvex.retail.stock.create.otherout/1.0.0' } = {},
  ) => postOrder(api, inOutRequestJson(request), readBillNo, { openRequests }),
};
