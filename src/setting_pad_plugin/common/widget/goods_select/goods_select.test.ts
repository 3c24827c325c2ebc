/*
 * Drives the page for choosing goods through its actions, with the demo host answering its
 * requests. The tests check which API and field a search uses for each channel, where the
 * selection stops, and what happens to a reply with an item that lacks its id.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { SaleChannelEnum } from '../../definition/sale_channel_enum';
import { GoodsSelectAction } from './goods_select_state';
import { GoodsSelectPage } from './show_goods_select_dialog';

it.each([
  [SaleChannelEnum.OFFLINE, 'korvex.retail.product.search.offline.api/2.0.0/search', 'name_or_sku_no'],
  [SaleChannelEnum.ONLINE, 'korvex.tolmapp.product.bu.search/1.0.0', 'keyWord'],
  [SaleChannelEnum.MEI_TUAN_SHAN_GOU, 'korvex.mall-item.channelitem.search/1.0.0', 'keyword'],
])('channel %i finds goods by a keyword, and ticks a hundred at most', async (channel, api, keyword) => {
  const counter = demoHost();
  // With 99 ticked at the start there is room for exactly one more.
  const selectedIds = Array.from({ length: 99 }, (_, index) => index + 1);
  const page = startPage(GoodsSelectPage, { options: { channel, selectedIds } });
  await vi.waitFor(() => expect(page.state.goods.items).toHaveLength(20));
  await page.dispatch(GoodsSelectAction.onSearchSubmit(' 苹果 '));
  const [first, second] = await counter.sent(api);
  // The first request is the load at the opening, before any search; the second carries the
  // keyword without its blanks.
  expect(first).not.toHaveProperty(keyword);
  expect(second).toMatchObject({ [keyword]: '苹果' });
  expect(page.state.goods.items.map(({ title }) => title)).toEqual(
    expect.arrayContaining([expect.stringContaining('苹果')]),
  );

  const tap = (id: number) => page.dispatch(GoodsSelectAction.onItemClick(id));
  await tap(800001);
  await tap(800002);
  // 800002 would have been the 101st, so 800001 is still the last.
  expect([...page.state.selectedIds].slice(-2)).toEqual([99, 800001]);
  expect((await counter.toasts()).join()).toContain('商品最多选择100件');
  // Unticking 1 brings the count back to 99, and 800002 now fits.
  await tap(1);
  await tap(800002);
  expect([...page.state.selectedIds].slice(-2)).toEqual([800001, 800002]);
});

it('offers no goods without an id', async () => {
  const reported = vi.fn();
  process.on('unhandledRejection', reported);
  // The listener hangs on the whole process and would otherwise outlive this test.
  onTestFinished(() => void process.off('unhandledRejection', reported));
  demoHost().alter('korvex.tolmapp.product.bu.search/1.0.0', (reply) => void delete reply.items[0].itemId);
  const page = startPage(GoodsSelectPage, { options: { channel: SaleChannelEnum.ONLINE, selectedIds: [] } });
  await vi.waitFor(() => expect(page.state.goods.items).toHaveLength(19));
});
