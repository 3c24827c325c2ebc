import { ServiceError } from '@/qel_net_plugin';
import { ManufactureOrderStatus } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import type { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import { ErrorItems, OrderErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';
import type { ManufacturedAmounts } from './manufactured_amounts';

type Line = ManufactureOrderGoods;

const { closed, finished } = ManufactureOrderStatus;

/** Not where a colleague has voided the order or taken the product out of it. */
const isOpen = (product: Line | undefined) =>
  product !== undefined && product.status !== finished && product.status !== closed;

/** What is spoiled is booked, too, but seldom there. */
const textOf = (good: string | null | undefined, lost: string | null | undefined) =>
  Number(lost) > 0 ? `良品 ${good || '0'}、不良品 ${lost}` : good || '0';

/**
 * What the clerk must hear of products that were left out. `now` is how far the server says they are: only he can tell
 * whether what he wanted to book is among that. Null where nothing was left to book, as for who finishes a product and
 * then the order.
 */
export function leftOutError(
  order: ManufactureOrderDetail,
  amounts: ManufacturedAmounts,
  leftOut: readonly Line[],
  now: readonly Line[],
): ServiceError<OrderErrorItems> | null {
  const errorItems = leftOut.flatMap((line) => {
    const product = now.find(({ skuId }) => skuId === line.skuId);
    const { amountStr, lossAmountStr } = amounts.of(order, line);
    const isNothing = Number(amountStr) === 0 && Number(lossAmountStr) === 0;
    if (isNothing || !(isOpen(product) || amounts.isTyped(order, line))) return [];
    const made = textOf(product?.goodAmountStr, product?.lossAmountStr);
    const own = textOf(amountStr, lossAmountStr);
    const errorMsg = `现已入库 ${made}，本次的 ${own} 未再提交。请核对是否已包含在内，未包含的请单独提交`;
    return new ErrorItems({ skuId: line.skuId, productName: line.productName ?? line.name, errorMsg });
  });
  const [first] = errorItems;
  if (!first) return null;
  const message = `${first.productName ?? ''}：${first.errorMsg}`;
  return new ServiceError({ message, errorDataInfo: new OrderErrorItems({ errorItems }) });
}
