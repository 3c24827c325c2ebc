/*
 * Runs the page that counts a single goods against the demo host, once through a failed and
 * repeated confirm and once with goods that cannot be counted.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { StockFlowService } from '@/stock_common_plugin/feature/stock_flow/service/stock_flow_service';
import { startPage } from '@/toolkit/page_store';
import { StockCheckCreateAction, StockCheckShotCutCreatePage } from './stock_check_shot_cut_create_page';

const CREATE = 'korvex.retail.stock.biz.check.order.save.base/1.0.0';
const SEARCH = 'korvex.retail.product.search.sku.api/1.0.0/search';
const TASK = 'korvex.retail.stock.check.add.orderitemsubmit/1.0.0';
const BEER = 'S800018';

it('goes on with the same check after a failure, and corrects the stock', async () => {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  const page = startPage(StockCheckShotCutCreatePage, { skuNo: BEER });
  // The goods are loaded by an effect that is still running when `startPage` returns; confirming
  // earlier would find no line.
  await vi.waitFor(() => expect(page.state.order.stockCheckItems).toHaveLength(1));
  await page.dispatch(StockCheckCreateAction.update({ amount: '90' }));
  await counter.refuse(TASK, { code: 500, message: '系统繁忙' });
  // The first confirm creates the check and then has its items refused. The second sends the items
  // again under the same check, hence one `CREATE` and two toasts.
  await page.dispatch(StockCheckCreateAction.confirm());
  await page.dispatch(StockCheckCreateAction.confirm());
  expect(await counter.sent(CREATE)).toHaveLength(1);
  expect(await counter.toasts()).toEqual(['系统繁忙', '盘点完成']);
  expect((await counter.sent(TASK)).at(-1)).toMatchObject({ warehouse_id: 41001 });
  const { items } = await StockFlowService.requestStockFlowList({ page: 1, skuNo: BEER });
  // The flow is in thousandths: the '90' that was typed arrives as 90_000.
  expect(items?.[0]).toMatchObject({ before: 96_000, after: 90_000 });
});

it('counts no goods without an id', async () => {
  const counter = demoHost();
  // The answer is changed in place; `void` keeps the callback from returning the `true` of
  // `delete`.
  await counter.alter(SEARCH, ({ items: [beer] }) => void delete beer.skuId);
  const page = startPage(StockCheckShotCutCreatePage, { skuNo: BEER });
  await vi.waitFor(async () => expect(await counter.toasts()).toEqual(['未找到商品']));
  expect(page.state.order.stockCheckItems ?? []).toEqual([]);
});
