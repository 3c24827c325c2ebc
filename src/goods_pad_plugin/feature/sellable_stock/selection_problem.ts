import type { ShopGoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/shop_goods_model';

const MOST_SKUS = 50;

/** Why goods can't be changed or printed together, or null. One goods is let through, however many SKUs it has. */
export function selectionProblem(goods: readonly ShopGoodsModel[]) {
  const skuCount = goods.reduce((sum, { skuNum }) => sum + (skuNum ?? 0), 0);
  const isFine = goods.length === 1 || (skuCount > 0 && skuCount <= MOST_SKUS);
  return isFine ? null : `所选商品规格数请大于0且小于等于${MOST_SKUS}`;
}
