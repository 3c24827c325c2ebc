/*
 * Runs the order page on the demo host without drawing it: the tests dispatch actions, then read
 * the page's state or the requests the host received. Every test starts from its own host and page
 * through `openOrder`.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import {
  GoodsSource,
  GoodsSpuService,
} from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import { BottomBarEffectAction } from '@/stock_pad_plugin/common/widget/stock_receipt/edit/bottom_bar_state';
import { OrderEditAction } from '@/stock_pad_plugin/common/widget/stock_receipt/edit_main';
import { startPage } from '@/toolkit/page_store';
import { StockOrderPage } from './stock_order_page';

const CREATE = 'korvex.retail.stock.create.otherout/1.0.0';

/**
 * Waits until the page has started, so that the asked-for lines are in place before a test acts on
 * them.
 */
async function openOrder(lines: number) {
  const counter = demoHost();
  const page = startPage(StockOrderPage, { lines });
  await vi.waitFor(() => expect(page.state.start.value).toBe(true));
  return { counter, page };
}

it('puts goods into the order as they come: each once, the single one marked', async () => {
  const { page } = await openOrder(3);
  const before = page.state.goodsList;
  // A copy keeps the 5000 set below off the order's own line until the action is dispatched.
  const again = before[1]?.copy();
  if (!again) throw new Error('The shop has no goods');
  again.appAmount = 5000;
  page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [again], isNonSpec: true }));
  // `toBe` demands the same array: the update has to happen in place.
  expect(page.state.goodsList).toBe(before);
  expect(page.state.goodsList.map(({ appAmount }) => appAmount)).toEqual([1000, 5000, 1000]);
  expect(page.state.goods.selected).toBe(again.uniqueId);
});

it('sends the order once, and closes', async () => {
  const { counter, page } = await openOrder(2);
  await page.dispatch(BottomBarEffectAction.onCommit());
  const sent = await counter.sent(CREATE);
  expect(sent).toHaveLength(1);
  expect(sent[0]).toMatchObject({
    commit_status: 1,
    items: [{ stock_num_str: '1' }, { stock_num_str: '1' }],
  });
});

it('counts each tap on a goods, also while its stock is on the way, up to what there is', async () => {
  const { page } = await openOrder(0);
  const { items } = await GoodsSpuService.queryGoodsSpuList(GoodsSource.library, { pageNo: 1 });
  const [spu] = items ?? [];
  if (!spu) throw new Error('The shop has no goods');
  // Both taps start before either is awaited, so the second arrives while the first is still under
  // way. One line with 2000 has to come out, not two lines.
  await Promise.all([1, 2].map(() => page.dispatch(OrderEditAction.onSpuSelect(spu))));
  expect(page.state.goodsList.map(({ appAmount }) => appAmount)).toEqual([2000]);
  // 52 taps would make 52,000. The stock ends at 42,500, so 42 taps count in full and the next
  // adds only the remaining 500.
  for (let tap = 0; tap < 50; tap++) await page.dispatch(OrderEditAction.onSpuSelect(spu));
  expect(page.state.goodsList[0]?.appAmount).toBe(42_500);
});
