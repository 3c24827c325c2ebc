import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { ErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';

/** Refused goods, with what the server left out of them taken from the lines that were sent. */
export const nameRefused = (refused: readonly ErrorItems[], sent: readonly OrderGoods[]) =>
  refused.map((item) =>
    item.fillErrorItemsData(
      sent.find(({ skuId }) => skuId === item.skuId) ?? null,
      ({ productName }) => productName ?? null,
    ),
  );
