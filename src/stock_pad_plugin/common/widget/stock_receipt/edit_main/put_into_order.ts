import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';

/**
 * The lines of an order with these in them. Each takes its own place, or that of the first line of its SKU; others
 * come at the end, or on top, the last one first.
 */
export function putIntoOrder(
  items: OrderGoods[],
  coming: readonly OrderGoods[],
  { onTop = false } = {},
): OrderGoods[] {
  const places = coming.map((line) => placeOf(line, items));
  // The list stays the same one while its lines stay themselves, so that only those that change are drawn again.
  const isSameList = coming.every(({ uniqueId }, at) => items[places[at] ?? -1]?.uniqueId === uniqueId);
  const lines = isSameList ? items : [...items];
  const fresh: OrderGoods[] = [];
  for (const [at, line] of coming.entries()) {
    const place = places[at] ?? -1;
    if (place >= 0) lines[place] = line;
    else if (onTop) fresh.unshift(line);
    else fresh.push(line);
  }
  if (fresh.length === 0) return lines;
  return onTop ? [...fresh, ...lines] : [...lines, ...fresh];
}

function placeOf({ uniqueId, skuId }: OrderGoods, items: readonly OrderGoods[]) {
  const own = items.findIndex((line) => line.uniqueId === uniqueId);
  return own >= 0 ? own : items.findIndex((line) => line.skuId === skuId);
}
