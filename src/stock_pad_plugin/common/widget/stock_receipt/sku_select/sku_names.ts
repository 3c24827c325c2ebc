import type { GoodsSpuModel, Skus } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';

const specsOf = (sku: Skus | undefined) => sku?.specs ?? [];

/** The specification that tells the kinds of one tag apart. */
export function specTitle({ skus }: GoodsSpuModel): string {
  const [first, second] = specsOf(skus?.[0]);
  return (second ?? first)?.k ?? '规格';
}

/** A kind without what its tag says already. */
export function specName({ specs, skuNo }: Skus): string {
  const shown = specs && specs.length > 1 ? specs.slice(1) : specs;
  return shown?.map(({ v }) => v).join(';') || (skuNo ?? '');
}

/**
 * The values of the first specification, with the SKUs that have them. Goods with only one specification have no
 * values to choose between: all their SKUs stand under one.
 */
export function tagsOf({ skus }: GoodsSpuModel) {
  const [title = null] = specsOf(skus?.[0]);
  const isTagged = specsOf(skus?.[0]).length > 1;
  const tags = new Map<
    unknown,
    { valueId: Skus['skuId'] | string | null; name: string | null; skuIds: Set<unknown> }
  >();
  for (const sku of skus ?? []) {
    const [value = null] = isTagged ? specsOf(sku) : [];
    const valueId = value?.vId ?? value?.v ?? null;
    const tag = tags.get(valueId) ?? { valueId, name: value?.v ?? null, skuIds: new Set() };
    tag.skuIds.add(sku.skuId);
    tags.set(valueId, tag);
  }
  return { title: isTagged ? (title?.k ?? null) : null, tags: [...tags.values()] };
}
