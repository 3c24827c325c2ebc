import { allOrNothing } from '../../host/live';
import { type Params, Refusal, refuse, serverApis } from '../shop';
import type { Good } from '../stock/goods';
import { amountOf } from '../stock/texts';
import { getSpu, itemIdOf, offlineIdOf } from './item_ids';
import { kindsOf } from './kinds';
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
  const text = line.stock_num_str ?? line.spot_stock_num_str;
  setStock(good, text == null ? line.stock_num : amountOf(text));
}

/** Why the server refuses a line, or null once it is done. */
function refusalOf(type: number, line: Params) {
  try {
    allOrNothing(() => update(type, line));
    return null;
  } catch (error) {
    if (error instanceof Refusal) return error.message;
    throw error;
  }
}

/** Counts goods, not their kinds; one of which a kind was refused has failed. */
function updateBatch({ update_type, sku_list }: Params) {
  const failed = sku_list.flatMap((line: Params) => {
    const message = refusalOf(update_type, line);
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
