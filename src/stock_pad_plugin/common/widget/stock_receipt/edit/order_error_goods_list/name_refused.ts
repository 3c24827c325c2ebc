import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { ErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';

/** The line that a refusal is about. Some name it only by the number that the shop has for the goods. */
const lineOf = ({ skuId, skuNo }: ErrorItems, sent: readonly OrderGoods[]) =>
  sent.find((line) => (skuId === null ? !!skuNo && line.skuNo === skuNo : line.skuId === skuId)) ?? null;

/** Refused goods, with what the server left out of them taken from the lines that were sent. */
export const nameRefused = (refused: readonly ErrorItems[], sent: readonly OrderGoods[]) =>
  refused.map((item) => {
    const line = lineOf(item, sent);
    item.skuId ??= line?.skuId ?? null;
    return item.fillErrorItemsData(line, ({ productName }) => productName ?? null);
  });
