import type { Goods } from './goods';

export const StockGoodsUnvailable = {
  /** Why a line cannot be used, in words for the clerk; empty when it can. */
  unavailableText: ({ unavailableTag, skuLock }: Goods): string =>
    unavailableTag ?? (skuLock ? '该商品盘点中，不可选择' : ''),

  /** The same for orders that are made in a single step, where no lots or serial numbers can be entered. */
  shortcutUnavailableText(line: Goods): string {
    if (line.isSerialItem) return '唯一码商品暂不支持快捷操作';
    if (line.isLotCodeItem) return '批号商品暂不支持快捷操作';
    return StockGoodsUnvailable.unavailableText(line);
  },
};
