/*
 * Fetches goods categories as one flat list and sorts such a list into four by level.
 */
import { callServer } from '@/qel_net_plugin';
import { shownListOf } from '@/toolkit/model';
import { GoodsCategory, type GoodsCategoryList } from '../model/goods_category';

const categories = shownListOf(() => GoodsCategory);

export const GoodsCategoryService = {
  /** All categories down to this level. */
  queryGoodsCategory: (level: number) =>
    callServer('korvex.retail.product.category.biz/1.0.0/querycategories', { level }, (result) =>
      categories.read(result, 'categories'),
    ),

  goodsCategoryToQelCategoryList(all: readonly GoodsCategory[]): GoodsCategoryList {
    // Filtering keeps the order of the list. A category whose level is not 1 to 4 ends up in none
    // of them.
    const ofLevel = (level: number) => all.filter((category) => category.level === level);
    return { level1: ofLevel(1), level2: ofLevel(2), level3: ofLevel(3), level4: ofLevel(4) };
  },
};
