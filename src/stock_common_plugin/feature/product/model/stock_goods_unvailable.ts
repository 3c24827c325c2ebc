import type { Goods } from './goods';

export const StockGoodsUnvailable = {
  /** Why a line cannot be used, in words for the clerk; empty when it can. */
  unavailableText: ({ unavailableTag, skuLock }: Goods): string =>
    unavailableTag ?? (skuLock ? '该商品盘点中，不可选择' : ''),
};
