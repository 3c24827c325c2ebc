import {
  MAX_AMOUNT,
  StockNumericConstraint,
} from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';

/** What can be counted in another unit says how much that is in the stock unit. */
type CountedLine = OrderGoods & { stockAmount?: number };

/** The server can count up to a limit, in stock units. */
export function checkStockTotalConstraint(lines: readonly CountedLine[]): string | null {
  const line = lines.find(({ appAmount, stockAmount = appAmount }) => stockAmount > MAX_AMOUNT);
  const { maxValue } = StockNumericConstraint;
  return line ? `${line.productName ?? line.name ?? '商品'}的库存单位数量合计不能大于${maxValue}` : null;
}
