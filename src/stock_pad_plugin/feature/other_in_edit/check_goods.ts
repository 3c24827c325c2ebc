import type { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';

/** What is wrong with the dates of goods that come in. Where a quantity or a lot is missing, that is asked for first. */
export function checkDates(lines: readonly StockInOrderGoods[]): string | null {
  const coming = lines.filter(
    ({ appAmount, appLotCodes }) => appAmount > 0 || appLotCodes.some((lot) => lot.appLotCodeAmount > 0),
  );
  if (coming.some(({ isShelfLifeDateMissing }) => isShelfLifeDateMissing)) return '请选择生产日期和过期日期';
  const isOutOfOrder = coming.some(({ isShelfLifeDateOrderInvalid }) => isShelfLifeDateOrderInvalid);
  return isOutOfOrder ? '过期日期不能早于生产日期' : null;
}
