import type { StockModel } from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';

/** Null unless each of its specifications says which value it has. */
function valueIdsOf({ skuSpecs }: StockModel) {
  const ids = skuSpecs.map(({ specValue }) => specValue?.id);
  return ids.length > 0 && ids.every(Boolean) ? ids.join() : null;
}

/**
 * The SKU as the server has it `now`, by its code: another one can have its values by now. Where several share a code, or
 * have none, their values tell them apart.
 */
export function presentOf(sku: StockModel, now: readonly StockModel[]) {
  const candidates = now.filter(({ code }) => !sku.code || code === sku.code);
  if (sku.code && candidates.length === 1) return candidates[0];
  const ids = valueIdsOf(sku);
  return candidates.find((one) => ids && valueIdsOf(one) === ids);
}
