import { ServiceError } from '@/qel_net_plugin';
import { ManufactureOrderStatus } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import type { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import { ErrorItems, OrderErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';
import { nameRefused } from '../../../common/widget/stock_receipt/edit/order_error_goods_list/name_refused';
import type { ManufacturedAmounts } from './manufactured_amounts';

type Line = ManufactureOrderGoods;

/**
 * What the clerk must hear of products that were not booked, since others have been `now`: only he can tell whether his
 * are among these. Null where nothing is left to book: who finishes a product, and then the order, has done nothing wrong.
 */
export function leftOutError(
  order: ManufactureOrderDetail,
  amounts: ManufacturedAmounts,
  leftOut: readonly Line[],
  now: readonly Line[],
): ServiceError<OrderErrorItems> | null {
  const refused = leftOut.flatMap((line) => {
    const product = now.find(({ skuId }) => skuId === line.skuId);
    const isOpen = product && product.status !== ManufactureOrderStatus.finished;
    if (!isOpen && !amounts.isTyped(order, line)) return [];
    const made = product?.goodAmountStr || '0';
    const { amountStr } = amounts.of(order, line);
    const errorMsg = `现已入库 ${made}，本次的 ${amountStr} 未再提交。请核对是否已包含在内，未包含的请单独提交`;
    return new ErrorItems({ skuId: line.skuId, errorMsg });
  });
  const errorItems = nameRefused(refused, leftOut);
  const [first] = errorItems;
  if (!first) return null;
  const message = `${first.productName ?? ''}：${first.errorMsg}`;
  return new ServiceError({ message, errorDataInfo: new OrderErrorItems({ errorItems }) });
}
