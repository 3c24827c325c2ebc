/*
 * Tests the list of stock movements where pages are loaded one after another: a late page must not
 * get into a newer list, and rows that look alike must not be merged.
 */
import { expect, it, vi } from 'vitest';
import { StatusFilter } from '@/common_plugin/widget/choice_popover/status_filter';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { StockFlowPage } from './stock_flow_page';
import { flow } from './stock_flow_state';

const FLOW = 'korvex.retail.stock.biz.stockbill.api/1.0.0/search';

it('shows only the movements of the chosen type, also when a page of the old list comes late', async () => {
  const counter = demoHost();
  const page = startPage(StockFlowPage, { skuNo: 'S800001' });
  await vi.waitFor(() => expect(page.state.types.length).toBeGreaterThan(3));
  await vi.waitFor(() => expect(page.state.flow.value?.length).toBe(20));
  expect(await counter.sent(FLOW)).toEqual([{ page_no: 1, page_size: 20, sku_no: 'S800001' }]);

  const losses = page.state.types.find(({ code }) => code === 43) ?? null;
  const type = new StatusFilter({ filterItems: page.state.types, selectedFilterItem: losses });
  await counter.delay(FLOW, 30);
  // Left unawaited, so that the filtered list is asked for while this page of the old one is still
  // on its way.
  const late = page.dispatch(flow.loadMore());
  await page.dispatch(flow.load({ ...page.state.flow.asked, type }));
  // Waits until the late page has arrived; checked sooner, the list would look right even if that
  // page were added afterwards.
  await late;
  expect((await counter.sent(FLOW)).at(-1)).toMatchObject({ business_types: '[43]' });
  expect(new Set(page.state.flow.value?.map(({ businessDetailName }) => businessDetailName))).toEqual(
    new Set(['报损出库']),
  );
});

it('lists every movement of an order, also when the next page has one with the same figures', async () => {
  const counter = demoHost();
  const back = { bizBillNo: 'CK1', before: 2000, after: 1000 };
  await counter.answer(FLOW, { items: [{ ...back, createdAt: 3 }] });
  const page = startPage(StockFlowPage, { skuNo: 'S800001' });
  await vi.waitFor(() => expect(page.state.flow.items).toHaveLength(1));
  await counter.answer(FLOW, { items: [{ ...back, createdAt: 1 }] });
  await page.dispatch(flow.loadMore());
  // Both rows agree in order number and figures and differ only in `createdAt`, so telling them
  // apart must rest on more than the first three.
  expect(page.state.flow.items.map(({ createdAt }) => createdAt)).toEqual([3, 1]);
});
