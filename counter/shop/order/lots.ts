/*
 * Lists the lots of a good, dividing stored quantities by 1000 and rounding down, so 2500 gives 2.
 */
import { serverApis } from '../shop';
import { lotsOf } from '../stock/stock_of';

export default serverApis({
  'korvex.retail.trade.lot.query.inventory/1.0.1': ({ order_lpn_id, sku_id }) =>
    lotsOf(order_lpn_id, sku_id).map(({ lotCode, quantity }) => ({
      lot_code: lotCode,
      num: Math.floor(quantity / 1000),
    })),
});
