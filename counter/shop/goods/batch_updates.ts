/*
 * Changes many goods at once: whether they are shown, which group they are in, and whether they
 * are deleted. The first two happen at once, while a deletion is a task that is started by one
 * request and asked about by another. Ids that match no goods don't stop the rest; they show up in
 * the counts or in the answer for each id.
 */
import { type Params, refuse, serverApis } from '../shop';
import { categories } from '../stock/categories';
import { askFor, taskKind } from '../stock/tasks';
import { itemIdOf, onlineIdOf, spuIdOf, spusOf } from './item_ids';
import { kindsOf } from './kinds';

const deleteGoods = taskKind('deleteGoods', ({ spu_ids, online_item_ids }: Params) => {
  const found = [...spusOf(spu_ids, spuIdOf), ...spusOf(online_item_ids, onlineIdOf)];
  // Deleting marks each kind of the goods; the records stay.
  for (const good of found.flatMap(kindsOf)) good.isDeleted = true;
  // With three ids of which two are found, this gives total 3, success 2 and fail 1.
  const total = spu_ids.length + online_item_ids.length;
  return { total_num: total, success_num: found.length, fail_num: total - found.length };
});

function deletion(params: Params) {
  const end = askFor(params);
  const none = { total_num: 0, success_num: 0, fail_num: 0 };
  if (!end) return { ...none, task_status: 'HANDLING' };
  // The zeros come first, so the counts are there even when a failed task has none.
  return { ...none, ...(end.result as object), task_status: end.ok ? 'HANDLED' : 'ERROR' };
}

export default serverApis({
  'korvex.item.batch.quick.update.display/1.0.0': ({ item_ids, display }) => {
    const found = spusOf(item_ids, itemIdOf);
    for (const spu of found) spu.isDisplayed = display === 1;
    return found.length;
  },

  'korvex.retail.product.spu.batch.update/1.0.0': ({ spu_ids, category_id }) => {
    const group = categories.find(category_id) ?? refuse(404, '分组不存在');
    const found = spusOf(spu_ids, spuIdOf);
    for (const spu of found) spu.categoryId = group.id;
    return Object.fromEntries(spu_ids.map((id: number) => [id, found.some((spu) => spu.id === id)]));
  },

  'korvex.retail.product.spu.batch.delete.async/1.0.0': (params) => deleteGoods(params, true),
  'korvex.retail.product.spu.delete.result/1.0.0': deletion,
});
