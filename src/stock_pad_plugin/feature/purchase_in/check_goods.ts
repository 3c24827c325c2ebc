import {
  MAX_AMOUNT,
  StockNumericConstraint,
} from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import type { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { checkStockTotalConstraint } from '../../common/in_out_edit/check_stock_total_constraint';
import { whyNotCounted } from './widget/goods_amount_cell';

/** Whether the day on which the goods were made is still to be said. */
export const isProduceDateMissing = ({ isShelfLifeWarning, appProduceDate }: PurchaseInOrderGoods) =>
  isShelfLifeWarning === 1 && appProduceDate === null;

export const orderItemIsMatchCheck = (line: PurchaseInOrderGoods) =>
  !whyNotCounted(line) && line.appAmount > 0 && !isProduceDateMissing(line);

/** What keeps an order from being sent, drafts too. */
export function checkGoods(lines: readonly PurchaseInOrderGoods[]): string | null {
  if (lines.length === 0) return '商品列表不能为空';
  if (lines.some(({ appAmount }) => appAmount > MAX_AMOUNT))
    return `商品数量不能大于${StockNumericConstraint.maxValue}`;
  return checkStockTotalConstraint(lines);
}
