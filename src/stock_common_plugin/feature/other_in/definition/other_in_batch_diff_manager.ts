import { inOutBatchDiff } from '../../inout/model/in_out_batch_diff';
import type { StockInOrderGoods } from '../../inout/model/stock_in_order_goods';

/** What an update of an order into stock sends. */
export const OtherInBatchDiffManager = inOutBatchDiff<StockInOrderGoods>({ hasDates: true });
