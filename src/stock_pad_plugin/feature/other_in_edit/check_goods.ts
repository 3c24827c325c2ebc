import type { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';

/** What is wrong with the dates of lines that come in. */
export function checkDates(lines: readonly StockInOrderGoods[]): string | null {
  if (lines.some(({ isShelfLifeDateMissing }) => isShelfLifeDateMissing)) return '请选择生产日期和过期日期';
  const isOutOfOrder = lines.some(({ isShelfLifeDateOrderInvalid }) => isShelfLifeDateOrderInvalid);
  return isOutOfOrder ? '过期日期不能早于生产日期' : null;
}
