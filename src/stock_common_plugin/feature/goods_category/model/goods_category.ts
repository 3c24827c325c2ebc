import { type Id, idOrText, int, model, snakeKeys, text } from '@/toolkit/model';

const ALL = -999;

/** A node of the tree that goods are sorted into; those at the top are of level 1. */
export class GoodsCategory extends model(
  'GoodsCategory',
  snakeKeys({ level: int, name: text, id: idOrText, parentId: idOrText }),
) {
  /** The choice of all categories. */
  static allCategoryModel = (parentId: Id | null = null) =>
    new GoodsCategory({ id: ALL, name: '全部分类', parentId });

  get isAll() {
    return this.id === ALL;
  }
}

/** The categories of each level, in the order of the server. */
export interface GoodsCategoryList {
  level1: GoodsCategory[];
  level2: GoodsCategory[];
  level3: GoodsCategory[];
  level4: GoodsCategory[];
}
