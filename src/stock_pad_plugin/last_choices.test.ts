/*
 * Starts editors while the host fails to read its kept values, and expects each of them to find
 * its shop all the same.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { orderEditors } from './order_editors';

it.each([
  ['加工', '', 'getString'],
  ['调拨', '', 'getInt'],
  ['调拨出库', 'DB0003', 'getInt'],
  ['采购入库', '', 'getBOOL'],
] as const)('opens %s also when the host cannot read what it has kept', async (name, billNo, method) => {
  const counter = demoHost();
  for (let times = 2; times > 0; times--) counter.fail(`qel_persistence_plugin/${method}`);
  const { page, argsOf } = orderEditors[name];
  // Only an entry with an order number hands arguments to the page.
  const started = startPage(page, billNo ? argsOf(billNo) : {});
  await vi.waitFor(() => expect(started.state.shop).toBeDefined());
});
