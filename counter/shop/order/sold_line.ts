import { goods, nameOf } from '../stock/goods';
import type { MadeOrder } from './numbered';

/** So much of a goods of the shop, in thousandths; at another price than its own, if there is one. */
export function soldLine(
  name: string,
  quantity: number,
  price: number | null = null,
): MadeOrder['lines'][number] {
  const good = goods.rows.find((one) => nameOf(one) === name);
  if (!good) throw new Error(`The demo shop has no "${name}" to sell.`);
  const paid = price ?? good.price;
  return {
    skuId: good.id,
    name,
    quantity,
    price: paid,
    ...(paid !== good.price && { formerPrice: good.price }),
    amount: Math.round((paid * quantity) / 1000),
  };
}
