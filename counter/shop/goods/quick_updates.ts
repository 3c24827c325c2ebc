import { type Params, refuse, serverApis } from '../shop';
import type { Good } from '../stock/goods';
import { getSpu, itemIdOf, offlineIdOf } from './item_ids';
import { kindsOf } from './kinds';
import { refusalOf } from './refusal_of';
import { setSellable } from './sellable';
import { setPrice, setStock } from './set_stock';

/** The one kind of a goods without specifications. */
function onlyKind(kinds: readonly Good[]): Good {
  const [first] = kinds;
  return first && first.specs.length === 0 ? first : refuse(400, '多规格商品请批量修改');
}

const PRICE = 1;

/** Carries out a line of a batch: prices go by the item's number, stock by that of the store. */
function update(type: number, { item_id, sku_id, price, ...line }: Params) {
  const spu = getSpu(item_id, type === PRICE ? itemIdOf : offlineIdOf);
  const good =
    kindsOf(spu).find(({ id }) => String(id) === String(sku_id)) ?? refuse(404, `没有找到规格 ${sku_id}`);
  if (type === PRICE) return setPrice(good, price);
  if (line.stock_num != null) return setStock(good, line.stock_num);
  setSellable(good, line);
}

/** Counts goods, not their kinds; one of which a kind was refused has failed. */
function updateBatch({ update_type, sku_list }: Params) {
  const failed = sku_list.flatMap((line: Params) => {
    const message = refusalOf(() => update(update_type, line));
    return message ? [{ item_id: line.item_id, sku_id: line.sku_id, message }] : [];
  });
  const idsIn = (lines: Params[]) => new Set(lines.map(({ item_id }) => String(item_id))).size;
  return {
    total_count: idsIn(sku_list),
    success_count: idsIn(sku_list) - idsIn(failed),
    failed_items: failed,
  };
}

export default serverApis({
  'korvex.item.quick.update.price/1.0.0': ({ item_id, skus: [sku] }) =>
    setPrice(onlyKind(kindsOf(getSpu(item_id, itemIdOf))), sku.price),
  'korvex.item.quick.update.stock/1.0.0': ({ item_id, skus: [sku] }) =>
    setStock(onlyKind(kindsOf(getSpu(item_id, offlineIdOf))), sku.stock_num),
  'korvex.item.quick.update.batch/1.0.0': updateBatch,
});
