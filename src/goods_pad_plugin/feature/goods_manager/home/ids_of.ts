import type { GoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import type { Id } from '@/toolkit/model';

/** A number of each goods, without those that have none. Several items of a list can be one goods: it is named once. */
export const idsOf = (goods: readonly GoodsModel[], idOf: (of: GoodsModel) => Id | null): Id[] => [
  ...new Set(goods.flatMap((one) => idOf(one) ?? [])),
];
