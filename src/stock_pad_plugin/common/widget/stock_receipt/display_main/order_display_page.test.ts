/*
 * Runs order pages without a view: `startPage` drives the state and loaders, and a hand-made kind
 * notes which requests reach it. The tests then compare these notes with the state of the page.
 * Requests go out only after `init` has answered, so each test waits for the first of them with
 * `vi.waitFor` before it goes on.
 */
import { expect, it, vi } from 'vitest';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../definition/order_display_action';
import type { ListRequest } from './order_display_kind';
import { orderDisplayPage } from './order_display_page';
import { OrderListAction } from './order_display_state';

it('searches for scanned codes, also for one that comes before the settings of the shop, until a new order is saved with half a word in the field', async () => {
  const counter = demoHost();
  let open = (_: string) => {};
  const asked: ListRequest[] = [];
  const page = startPage(
    orderDisplayPage<string, string, string>({
      title: '调拨单',
      hears: 'transfer',
      searchesScans: true,
      // Stays pending until the test calls `open`, so that the first scan surely comes before the
      // shop's settings.
      init: () =>
        new Promise((resolve) => {
          open = resolve;
        }),
      list: () => ({ emptyText: '暂无调拨单', filters: [] }),
      async requestList(request) {
        asked.push(request);
        return { items: [] };
      },
      keyOf: String,
      convertToPageItem: (bizBillNo) => ({ bizBillNo, status: { text: '' }, contents: [], description: [] }),
      requestOrderDetail: async (row) => row,
      detailTitle: () => '调拨单详情',
      convertDetail: () => null,
    }),
  );
  await counter.scan('6901');
  // The early scan is held back, not dropped: its search is the first request once `open` has been
  // called.
  expect(asked).toEqual([]);
  open('shop');
  await vi.waitFor(() => expect(asked.map(({ nameOrNo }) => nameOrNo)).toEqual(['6901']));
  await counter.scan('6902');
  await vi.waitFor(() => expect(asked.map(({ nameOrNo }) => nameOrNo)).toEqual(['6901', '6902']));
  expect(page.state.search.text).toBe('6902');

  page.dispatch(OrderListAction.search(true));
  // Typed but not submitted. The refresh therefore asks with null in place of "ping", and asking
  // without a search also ends `isSearching`.
  page.state.search.text = 'ping';
  QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('transfer'));
  await vi.waitFor(() => expect(asked.map(({ nameOrNo }) => nameOrNo)).toEqual(['6901', '6902', null]));
  expect(page.state.isSearching).toBe(false);
});

it('shows all lines of an order, though odd ones are left out, and again after it was loaded anew', async () => {
  demoHost();
  // Of each three the server sends, one cannot be read.
  const pages = [[1, 2], [4, 5], [7]];
  const asked: number[] = [];
  const read = (pageNo: number) => {
    asked.push(pageNo);
    return pages[pageNo - 1] ?? [];
  };
  const page = startPage(
    orderDisplayPage<string, number[], string>({
      title: '调拨单',
      hears: 'transfer',
      init: async () => 'shop',
      list: () => ({ emptyText: '暂无调拨单', filters: [] }),
      requestList: async () => ({ items: ['DB1'] }),
      keyOf: String,
      convertToPageItem: (bizBillNo) => ({ bizBillNo, status: { text: '' }, contents: [], description: [] }),
      requestOrderDetail: async () => read(1),
      lines: {
        pageSize: 3,
        of: (lines) => lines,
        // The five readable lines never reach 7, so this count can't end the loading here: page 4
        // is asked for as well, and brings nothing.
        areAll: (lines) => lines.length >= 7,
        withPage: async (lines, pageNo) => [...lines, ...read(pageNo)],
      },
      detailTitle: () => '调拨单详情',
      convertDetail: () => null,
    }),
  );
  await vi.waitFor(() => expect(page.state.order.value).toEqual([1, 2]));
  const readAll = async () => {
    // Each dispatch loads one more page; a truthy answer ends the loop.
    while (!(await page.dispatch(OrderListAction.loadMoreLines())));
    return page.state.order.value;
  };
  expect(await readAll()).toEqual([1, 2, 4, 5, 7]);
  await page.dispatch(page.state.order.reload());
  expect(page.state.order.value).toEqual([1, 2]);
  expect(await readAll()).toEqual([1, 2, 4, 5, 7]);
  expect(asked).toEqual([1, 2, 3, 4, 1, 2, 3, 4]);
});
