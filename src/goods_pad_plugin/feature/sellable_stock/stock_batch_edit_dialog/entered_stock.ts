import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import type {
  EnteredStock,
  SellableStockType,
} from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';
import { compareDecimals, decimalOrZero, decimalText } from '@/toolkit/decimal';
import type { StockColumn } from '../definition/stock_columns';

/** Without an entered total: with other planned or spot stock it is their sum again. */
export const enter = ({ total: _, ...parts }: EnteredStock, type: SellableStockType, value: string) => ({
  ...parts,
  [type]: value,
});

/** The stock as it came. */
const stockOf = (sku: GoodsSkuModel) => ({
  total: sku.stockNumStr,
  outer: sku.outerStockStr,
  plan: sku.innerPlanStockStr,
  spot: sku.hasOutStock ? sku.innerSpotStockStr : sku.spotStockNumStr,
});

/** What is to be saved: a figure that is the same again would bring back what has been sold since it came. */
export function changesOf(sku: GoodsSkuModel, entered: EnteredStock): EnteredStock {
  const before = stockOf(sku);
  const changed = Object.entries(entered).filter(
    ([type, value]) => value && compareDecimals(value, before[type as SellableStockType] ?? '') !== 0,
  );
  return Object.fromEntries(changed);
}

/** What each column shows. */
export function stockTexts(
  sku: GoodsSkuModel,
  entered: EnteredStock,
): Record<StockColumn['type'], string | null> {
  const changes = changesOf(sku, entered);
  const texts = { ...stockOf(sku), ...changes };
  if (changes.total !== undefined || Object.keys(changes).length === 0) return texts;
  const sum = [texts.plan, texts.outer, texts.spot].reduce(
    (all, text) => all.plus(decimalOrZero(text ?? '0')),
    decimalOrZero('0'),
  );
  return { ...texts, total: decimalText(sum.round(3)) };
}
