import type { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import type { InOutRules } from '../../common/in_out_edit/in_out_rules';
import { otherOutRules } from '../other_out_edit/other_out_rules';

/** Nothing can be lost that isn't there. Lots and serial numbers are not chosen for a loss. */
export const lossOutRules: InOutRules<StockOutOrderGoods> = {
  ...otherOutRules,
  way: '报损',
  maxName: '最大可报损数量',
};
