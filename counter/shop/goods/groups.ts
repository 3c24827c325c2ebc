/*
 * Answers requests about the groups that goods are sorted into: listing, adding, renaming,
 * deleting and reordering them. Siblings are ordered by their place, counted separately under each
 * parent. The list is built by walking down from parent 0, so a group whose parent is gone would
 * not be reached.
 */
import { currentStore } from '../organisation/stores';
import { type Params, refuse, serverApis } from '../shop';
import { type Category, categories, categoriesBelow, levelOf } from '../stock/categories';
import { listedSpus } from '../stock/goods_search';
import { spus } from '../stock/spus';

/** The groups of one parent, as the shop has put them in order. */
const below = (parentId: number) =>
  categories.rows.filter((group) => group.parentId === parentId).sort((a, b) => a.place - b.place);

/** Each group before those below it. */
const inOrder = (parentId = 0): Category[] =>
  below(parentId).flatMap((group) => [group, ...inOrder(group.id)]);

function countIn(group: Category) {
  const ids = categoriesBelow([group.id]);
  return listedSpus().filter(([{ categoryId }]) => ids.has(categoryId)).length;
}

/** Those that the shop has made itself have no number at the headquarters. */
const headquartersId = ({ id }: Category) => (id % 2 === 1 ? id : null);

/** Behind the others of its parent, also where some of them have been deleted. */
const add = (name: string, parentId = 0) =>
  categories.add({ name, parentId, place: (below(parentId).at(-1)?.place ?? -1) + 1 });

const groupJson = (group: Category, withCount: boolean) => ({
  id: group.id,
  group_id: headquartersId(group),
  parent_id: group.parentId,
  name: group.name,
  level: levelOf(group),
  lpn_id: currentStore().id,
  ...(withCount && { item_count: countIn(group) }),
});

function checkName(name: string, own?: Category) {
  const wanted = name.trim() || refuse(400, '请输入分组名称');
  // Names must be unique in the whole tree, not just under one parent. A group being renamed is
  // left out, so that it can keep its own name.
  if (categories.rows.some((group) => group !== own && group.name === wanted)) refuse(400, '分组已存在');
  return wanted;
}

/** Where goods go whose group is no more. */
const UNSORTED = '未分类';
const unsorted = () => categories.rows.find(({ name }) => name === UNSORTED) ?? add(UNSORTED);

function move({ category_id, target_id, offset }: Params) {
  const moved = categories.get(category_id);
  const target = categories.get(target_id);
  const others = below(moved.parentId).filter((group) => group !== moved);
  // With A, B, C in order, moving A to C leaves B, C here; C is at 1, so a positive offset gives
  // B, C, A and any other B, A, C.
  others.splice(others.indexOf(target) + (offset > 0 ? 1 : 0), 0, moved);
  // Deals out places from 0 without gaps, so 0, 2, 5 become 0, 1, 2.
  for (const [place, group] of others.entries()) group.place = place;
}

export default serverApis({
  'korvex.retail.product.category.biz.querycategories/1.0.0': ({ level = 4, with_item_count = true }) =>
    inOrder()
      .filter((group) => levelOf(group) <= level)
      .map((group) => groupJson(group, with_item_count)),

  'korvex.retail.product.biz.category.create/1.0.0': ({ parent_id, name }) =>
    add(checkName(name), parent_id).id,

  'korvex.retail.product.categoryservice.update/1.0.0': ({ id, name }) => {
    const group = categories.get(id);
    group.name = checkName(name, group);
  },

  'korvex.retail.product.categoryservice.delete/1.0.0': ({ id }) => {
    const gone = categoriesBelow([categories.get(id).id]);
    const left = spus.rows.filter(({ categoryId }) => gone.has(categoryId));
    // Looked up inside the loop, so the group for unsorted goods is made only when there are goods
    // to put in it.
    for (const spu of left) spu.categoryId = unsorted().id;
    for (const group of gone) categories.remove(group);
  },

  'korvex.retail.product.biz.category.changeorder/1.0.0': move,
});
