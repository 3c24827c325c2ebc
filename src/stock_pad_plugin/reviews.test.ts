/*
 * Switches on the review for a kind of order, commits a new one and checks that it waits without
 * moving any stock. The order is then refused and handed in again, and the same must hold.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { goods } from '@/counter/shop/stock/goods';
import { moves } from '@/counter/shop/stock/moves';
import { ORDER_STATUS, stockOrders } from '@/counter/shop/stock/stock_orders';
import { startEditor } from './common/widget/stock_receipt/edit_main/start_editor';
import { orderEditors } from './order_editors';

const { waiting, refused } = ORDER_STATUS;

it.each([
  ['报损', 'lossOutCheck'],
  ['其他出库', 'consumerOutCheck'],
  ['其他入库', 'consumerInCheck'],
  ['采购入库', 'purchaseInCheck'],
  ['退货入库', 'returnInCheck'],
] as const)('%s: moves nothing before its review, neither new nor handed in again', async (name, review) => {
  const counter = demoHost();
  await counter.set(review, true);
  const { page, argsOf } = orderEditors[name];
  const before = moves.rows.length;
  const isReturn = name === '退货入库';
  // A return gets its lines from the order it belongs to; the others start empty and need a scan.
  const order = await startEditor(page, isReturn ? { returnOrderNo: 'TH0002' } : {});
  if (!isReturn) await order.scan(goods.get(800015).barcode);
  await order.commit();
  const saved = stockOrders.rows.at(-1) ?? expect.fail('no order');
  expect([saved.status, moves.rows.length]).toEqual([waiting, before]);
  // Refused directly in the shop's row. The last check reads this same row, so handing in again
  // must bring that order back to waiting, not just add another.
  saved.status = refused;
  await (await startEditor(page, argsOf(saved.billNo))).commit();
  expect([saved.status, moves.rows.length]).toEqual([waiting, before]);
});
