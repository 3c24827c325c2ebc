import { records, serverApis } from '../shop';

export interface Category {
  id: number;
  name: string;
  /** 0 for those at the top. */
  parentId: number;
  /** Where it stands among its siblings. */
  place: number;
}

const TREE = {
  生鲜: ['水果', '蔬菜'],
  食品: ['粮油', '乳品', '饮料', '零食'],
  百货: ['日用', '服饰', '数码'],
};

export const categories = records<Category>('categories', () =>
  Object.entries(TREE).flatMap(([name, children], index) => {
    const id = 6001 + index;
    const below = children.map((child, place) => ({
      id: id * 100 + place + 1,
      name: child,
      parentId: id,
      place,
    }));
    return [{ id, name, parentId: 0, place: index }, ...below];
  }),
);

/** The ids of these categories and of all below them: what a filter by them lets through. */
export function categoriesBelow(ids: readonly (number | string)[]): Set<number> {
  const found = new Set(ids.map(Number));
  // A set that grows is walked to its end, the new ones included.
  for (const id of found) for (const row of categories.rows) if (row.parentId === id) found.add(row.id);
  return found;
}

export const levelOf = (category: Category): number => {
  const parent = categories.find(category.parentId);
  return parent ? 1 + levelOf(parent) : 1;
};

export default serverApis({
  /** All down to the level that is asked for, each above those below it. */
  'korvex.retail.product.category.biz/1.0.0/querycategories': ({ level = 4 }) =>
    [...categories.rows]
      .sort((a, b) => a.place - b.place)
      .map((category) => ({
        id: category.id,
        parent_id: category.parentId,
        name: category.name,
        level: levelOf(category),
      }))
      .filter((category) => category.level <= level)
      .sort((a, b) => a.level - b.level),
});
