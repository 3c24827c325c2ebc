import { StockNumericConstraint } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import type { GoodsUnit } from '@/stock_common_plugin/feature/multi_unit/model/goods_unit';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';

/** Without a unit of its own a line is counted in the stock unit. */
type CountedLine = OrderGoods & { appCurrentOrderUnit?: GoodsUnit | null };

const { maxValue } = StockNumericConstraint;

/** The server can count up to a limit, in stock units. */
export function checkStockTotalConstraint(lines: readonly CountedLine[]): string | null {
  const line = lines.find(
    ({ appAmount, appCurrentOrderUnit }) =>
      (appAmount / 1000) * ((appCurrentOrderUnit?.conversionRule ?? 1000) / 1000) > Number(maxValue),
  );
  return line ? `${line.productName ?? line.name ?? '商品'}的库存单位数量合计不能大于${maxValue}` : null;
}
