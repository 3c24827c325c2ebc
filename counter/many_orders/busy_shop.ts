import type { EditorName } from '@/stock_pad_plugin/order_editors';
import { demoHost } from '../demo_host';
import { BUSINESS } from '../shop/stock/business';
import { goods } from '../shop/stock/goods';
import { moveStock } from '../shop/stock/move_stock';
import { stockOrders } from '../shop/stock/stock_orders';
import { transfers } from '../shop/stock/transfers';
import { Books, HERE, THERE } from './books';

/** What the clerks of a shop share. It has much in stock, and no orders yet. */
export async function openShop(seed: string) {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  const plain = goods.rows.filter(({ kept, isLocked }) => kept === 'plain' && !isLocked);
  const lines = [HERE, THERE].flatMap((warehouseId) =>
    plain.map(({ id: skuId }) => ({ warehouseId, skuId, quantity: 9_000_000 })),
  );
  moveStock({ billNo: 'QC1', business: BUSINESS.otherIn }, lines);
  for (const { kept } of [stockOrders, transfers]) kept.value = [];
  return {
    counter,
    books: new Books(counter, seed),
    /** What has happened so far. */
    story: [] as string[],
    /** How many lines have been added to orders so far. */
    lines: 0,
    /** The kind of order that was opened last. */
    kind: '其他入库' as EditorName,
  };
}

export type Shop = Awaited<ReturnType<typeof openShop>>;
