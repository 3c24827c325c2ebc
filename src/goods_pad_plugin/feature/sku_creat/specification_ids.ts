import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import {
  SpecinfoParamsModel,
  type StockModel,
} from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';
import type { Id } from '@/toolkit/model';
import type { SkuCreatItemState } from './goods_form';
import { presentOf } from './present_of';

export interface SpecificationIds {
  /** The specification that new SKUs are told apart by. */
  item: SpecinfoParamsModel;
  /** Which value each SKU has in its first specification. */
  values: ReadonlyMap<SkuCreatItemState, Id | null>;
}

/** The value that it has by now: a save without an answer may have changed it. Null for a new one. */
function ownValueId({ sku }: SkuCreatItemState, now: readonly StockModel[]) {
  const value = sku && (presentOf(sku, now) ?? sku).skuSpecs[0]?.specValue;
  return value?.text ? value.id : null;
}

/**
 * Finds values by their names, and makes those that are missing. One that came with the goods keeps its id under any
 * name, unless the shop still knows it by the old one, and another SKU has that now: both would get the same name.
 *
 * Asks anew each time: values that were made for a goods which then could not be saved are among them.
 */
export async function specificationIds(
  items: readonly SkuCreatItemState[],
  now: readonly StockModel[],
): Promise<SpecificationIds> {
  const { dictId, propName, skuProperties } = await SkuOperateService.getDefaultSpecification();
  const known = new Map(skuProperties.map(({ propValue, dictId: id }) => [propValue ?? '', id]));
  const values = new Map(items.map((item) => [item, ownValueId(item, now)]));
  let toFind = items.filter((item) => values.get(item) === null);
  let others = items.filter((item) => values.get(item) !== null);
  while (toFind.length > 0) {
    const missing = new Set(toFind.map(({ name }) => name.value).filter((name) => !known.has(name)));
    const request = [...missing].map((name) => ({ prop_value: name, dict_id: dictId }));
    const made = missing.size > 0 ? await SkuOperateService.addSpecificationItems(request) : [];
    for (const { propValue, dictId: id } of made) known.set(propValue ?? '', id);
    for (const item of toFind) values.set(item, known.get(item.name.value) ?? null);
    const taken = new Set(toFind.map((item) => values.get(item)));
    toFind = others.filter((item) => taken.has(values.get(item)));
    others = others.filter((item) => !taken.has(values.get(item)));
  }
  return { item: new SpecinfoParamsModel({ id: dictId, text: propName }), values };
}
