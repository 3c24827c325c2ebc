import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import type { ListRequest } from './order_display_kind';
import { orderDisplayPage } from './order_display_page';

it('searches for scanned codes, also for one that comes before the settings of the shop', async () => {
  const counter = demoHost();
  let open = (_: string) => {};
  const asked: ListRequest[] = [];
  const page = startPage(
    orderDisplayPage<string, string, string>({
      title: '调拨单',
      hears: 'transfer',
      searchesScans: true,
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
  expect(asked).toEqual([]);
  open('shop');
  await vi.waitFor(() => expect(asked.map(({ nameOrNo }) => nameOrNo)).toEqual(['6901']));
  await counter.scan('6902');
  await vi.waitFor(() => expect(asked.map(({ nameOrNo }) => nameOrNo)).toEqual(['6901', '6902']));
  expect(page.state.search.text).toBe('6902');
});
