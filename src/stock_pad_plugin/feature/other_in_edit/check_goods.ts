import { StockNumericConstraint } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import type { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';

/** What is wrong with the dates of lines that come in. */
export function checkDates(lines: readonly StockInOrderGoods[]): string | null {
  if (lines.some(({ isShelfLifeDateMissing }) => isShelfLifeDateMissing)) return '请选择生产日期和过期日期';
  const isOutOfOrder = lines.some(({ isShelfLifeDateOrderInvalid }) => isShelfLifeDateOrderInvalid);
  return isOutOfOrder ? '过期日期不能早于生产日期' : null;
}

const { maxValue } = StockNumericConstraint;

/** The server can count up to a limit, in stock units. */
export function checkStockTotalConstraint(lines: readonly StockInOrderGoods[]): string | null {
  const line = lines.find(
    ({ appAmount, appCurrentOrderUnit }) =>
      (appAmount / 1000) * ((appCurrentOrderUnit?.conversionRule ?? 1000) / 1000) > Number(maxValue),
  );
  return line ? `${line.productName ?? line.name ?? '商品'}的库存单位数量合计不能大于${maxValue}` : null;
}
