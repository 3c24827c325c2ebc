import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import type { Id } from '@/toolkit/model';

/** A specification, such as a colour, with all values that there are of it. */
interface SpecItem {
  readonly kId: Id;
  readonly kName: string;
  readonly values: { readonly vId: Id; readonly vName: string }[];
}

/** The value of each specification. */
export type ChosenSpecs = ReadonlyMap<Id, Id>;

export const specsOf = (sku: GoodsSkuModel | undefined): ChosenSpecs =>
  new Map(sku?.skuModelList?.map(({ kId, vId }) => [kId, vId]));

export const SpecUtils = {
  /** Specifications and values in the order in which the SKUs name them first. */
  buildSpecItems(skus: readonly GoodsSkuModel[]): SpecItem[] {
    const items = new Map<Id, SpecItem>();
    for (const { k, kId, v, vId } of skus.flatMap(({ skuModelList }) => skuModelList ?? [])) {
      const values = items.get(kId)?.values ?? [];
      if (!values.some((value) => value.vId === vId)) values.push({ vId, vName: v });
      items.set(kId, { kId, kName: k, values });
    }
    return [...items.values()];
  },

  /** The first SKU of which all specifications are chosen; others may be chosen, too. */
  findSku: (skus: readonly GoodsSkuModel[], chosen: ChosenSpecs) =>
    skus.find(({ skuModelList }) => (skuModelList ?? []).every(({ kId, vId }) => chosen.get(kId) === vId)),
};
