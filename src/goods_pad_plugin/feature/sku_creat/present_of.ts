import type { StockModel } from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';

/** Null unless each of its specifications says which value it has. */
function valueIdsOf({ skuSpecs }: StockModel) {
  const ids = skuSpecs.map(({ specValue }) => specValue?.id);
  return ids.length > 0 && ids.every(Boolean) ? ids.join() : null;
}

/**
 * The SKU as the server has it `now`, by its code: another one can have its values by now. Only SKUs that were made with
 * the goods form may have no code.
 */
export function presentOf(sku: StockModel, now: readonly StockModel[]) {
  const ids = valueIdsOf(sku);
  return now.find((one) => (sku.code ? one.code === sku.code : ids && valueIdsOf(one) === ids));
}
