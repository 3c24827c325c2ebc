/*
 * Runs the price and stock pages against the demo host, from loading the SKUs to the request that
 * saves them. The tests look at what was sent, at the toasts and at the state that is left. Since
 * loading goes on after startPage, they wait for the rows or for the end of loading before they
 * rely on either.
 */
import { expect, it } from 'vitest';
import { GoodsAction } from '@/common_plugin/widget/goods_grid';
import { demoHost } from '@/counter/demo_host';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import { startPage } from '@/toolkit/page_store';
import { priceKind, stockKind } from './change_kind';
import { ChangePricePage, ChangeStockPage } from './change_page';
import { ChangeAction, type SkuLine } from './change_state';

const BATCH = 'korvex.item.quick.update.batch/1.0.0';
const SKUS = 'korvex.item.sku.query.flatByItemIds/1.0.0';

async function idsOf(...names: string[]) {
  // Takes the first goods found for each name; a name without a hit adds nothing, so the result
  // can be shorter than the names.
  const found = await Promise.all(names.map((name) => GoodsManageService.queryGoodsList([], [], name, 1)));
  return found.flatMap(({ items }) => items?.[0] ?? []);
}

/**
 * Does to one line what its cell does after typing: gives it another SKU and marks it.
 */
const changed = (uniqueId: SkuLine['uniqueId'], sku: SkuLine['sku']) =>
  GoodsAction.updateItem({ uniqueId, edit: (now) => ({ ...now, sku, isChanged: true }) as SkuLine });

it('lists all kinds of the goods, and sends only those that were changed', async () => {
  const counter = demoHost();
  const goods = await idsOf('黑巧克力', '棉袜');
  const page = startPage(ChangePricePage, { itemIdList: goods.map(({ itemId }) => itemId) });
  // One kind of chocolate and 14 of socks, as the tests below find them one by one.
  await expect.poll(() => page.state.goods.items.length).toBe(15);
  await page.dispatch(ChangeAction.saveData());
  // No line is marked yet, so saving ends in a toast and sends no request.
  expect(await counter.sent(BATCH)).toEqual([]);

  const [, white] = page.state.goods.items;
  if (white) page.dispatch(changed(white.uniqueId, priceKind.write(white.sku, priceKind.read('19.99'))));
  await page.dispatch(ChangeAction.saveData());
  // 19.99 is read as 1999. The match also compares the length of the lists, so a second SKU in the
  // request would fail here.
  expect(await counter.sent(BATCH)).toMatchObject([{ update_type: 1, sku_list: [{ price: 1999 }] }]);
  // Only one of the 14 kinds has a new price, and the list still gives 990 for the goods.
  expect((await idsOf('棉袜'))[0]?.price).toBe(990);
});

it('changes the price of what has no barcode, picture or stock', async () => {
  const counter = demoHost();
  const [chocolate] = await idsOf('黑巧克力');
  // Takes the fields out of the answer itself, so that reading the SKU and saving it both have to
  // do without them.
  counter.alter(SKUS, ([sku]) => {
    for (const key of ['barcode', 'picture', 'stock_num', 'can_edit_stock']) delete sku[key];
  });
  const page = startPage(ChangePricePage, { itemIdList: [chocolate?.itemId] });
  await expect.poll(() => page.state.goods.items.length).toBe(1);
  page.dispatch(ChangeAction.fill(850));
  await page.dispatch(ChangeAction.saveData());
  expect(await counter.sent(BATCH)).toMatchObject([{ sku_list: [{ price: 850 }] }]);
});

it('opens without a row for goods that a colleague has deleted', async () => {
  const counter = demoHost();
  counter.answer(SKUS, null);
  const page = startPage(ChangePricePage, { itemIdList: [100001] });
  // Zero rows would prove nothing, as there are none before the answer either; the end of loading
  // does.
  await expect.poll(() => page.state.skus.isLoading).toBe(false);
  expect(page.state.skus).toMatchObject({ value: [], error: null });
  await page.dispatch(ChangeAction.saveData());
  expect(await counter.toasts()).toEqual(['暂无商品改动']);
});

it('fills no stock before the clerk can see of how many', async () => {
  const counter = demoHost();
  const [socks] = await idsOf('棉袜');
  // Has to come before the page starts, since that is when the SKUs are asked for.
  counter.lose(SKUS);
  const page = startPage(ChangeStockPage, { itemIdList: [socks?.itemId] });
  // Dispatched while the SKUs are still loading, which gives the first of the two toasts.
  await page.dispatch(ChangeAction.fullAllStock());
  await expect.poll(() => page.state.skus.isLoading).toBe(false);
  // The first load has failed by now. The next attempt loses its answer too, which gives the
  // second toast, and neither attempt gets as far as the question.
  counter.lose(SKUS);
  await page.dispatch(ChangeAction.fullAllStock());
  expect(await counter.toasts()).toEqual(['数据加载中请稍后重试', expect.stringContaining('网络连接失败')]);
});

it('keeps what was entered when the server changes nothing', async () => {
  const counter = demoHost();
  const [milk] = await idsOf('鲜牛奶');
  // Stock is asked for with the offline id, as the batch operation for stock does, whereas prices
  // go by itemId.
  const page = startPage(ChangeStockPage, { itemIdList: [milk?.idSummary.offlineItemId] });
  await expect.poll(() => page.state.goods.items.length).toBe(1);
  page.dispatch(ChangeAction.fill(stockKind.full ?? 0));
  await page.dispatch(ChangeAction.saveData());
  expect(await counter.toasts()).toEqual(['修改失败']);
  // The highest stock, 99,999, times 1000. The line is still marked, so it can be saved again.
  expect(page.state.changedSkus).toMatchObject([{ stockNum: 99_999_000 }]);
});

it('keeps what was entered when no answer comes, and that it may be saved', async () => {
  const counter = demoHost();
  const [socks] = await idsOf('棉袜');
  const page = startPage(ChangePricePage, { itemIdList: [socks?.itemId] });
  await expect.poll(() => page.state.goods.items.length).toBe(14);
  page.dispatch(ChangeAction.fill(850));
  counter.lose(BATCH);
  // Unlike a count of zero, a lost answer rejects the dispatch and sets isUnanswered, because the
  // server may have saved.
  await expect(page.dispatch(ChangeAction.saveData())).rejects.toThrow('是否已保存，以列表为准');
  expect(page.state.changedSkus).toHaveLength(14);
  expect(page.state.isUnanswered).toBe(true);
});
