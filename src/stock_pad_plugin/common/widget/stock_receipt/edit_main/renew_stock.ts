import type { EffectContext } from '@/toolkit/page_store';
import type { AnyOrder } from './order_edit_state';
import { tellLines } from './tell_lines';

/** Asks how much there is now of the goods in an order, for its lines and for the next tap on a tile. */
export async function renewStock<Order extends AnyOrder>(context: EffectContext<Order>) {
  const { tileStock, goodsList } = context.state;
  const skuIds = goodsList.map(({ skuId }) => skuId);
  await tileStock.ask(context.state, skuIds);
  tellLines(context, (line) => {
    // Not by this answer: it may be late, and the order may be for another warehouse by now.
    line.appStockInfo = tileStock.known(context.state, line.skuId) ?? line.appStockInfo;
  });
}
