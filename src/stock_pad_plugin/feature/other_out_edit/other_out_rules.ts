import { thousandthsOf } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import type { InOutRules } from '../../common/in_out_edit/in_out_rules';
import { outOfStockRules } from '../../common/in_out_edit/out_of_stock_rules';

/** Nothing can go out that isn't there. Where more is promised than there is, that is nothing, and not less. */
export const otherOutRules: InOutRules<StockOutOrderGoods> = {
  ...outOfStockRules,
  maxOf: (line, lot) => Math.max(0, lot ? thousandthsOf(lot.surplusNumStr) : line.appCanOutAmount),
  maxName: '最大可出库数量',
};
