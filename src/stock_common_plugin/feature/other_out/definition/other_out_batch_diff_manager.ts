import { inOutBatchDiff } from '../../inout/model/in_out_batch_diff';
import type { StockOutOrderGoods } from '../../inout/model/stock_out_order_goods';

/** What an update of an order out of stock sends. */
export const OtherOutBatchDiffManager = inOutBatchDiff<StockOutOrderGoods>();
