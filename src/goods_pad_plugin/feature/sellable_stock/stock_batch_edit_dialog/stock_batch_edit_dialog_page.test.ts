/*
 * Runs the batch dialog against a demo host, from the entry of stock to the requests that saving
 * sends. openDialog finds goods by name, reads their SKUs and starts the page with a spy as
 * onPartlySaved. The tests then dispatch what the view would, and look at the unsaved changes, the
 * toasts, the spy or the requests. Faults set on the host decide how saving ends: with a lost or
 * incomplete answer, or refused.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import type { Change } from '@/counter/host/faults';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import type { Id } from '@/toolkit/model';
import { startPage } from '@/toolkit/page_store';
import { StockBatchEditDialogPage } from './stock_batch_edit_dialog_page';
import { StockBatchEditDialogAction } from './stock_batch_edit_dialog_state';

const SKUS = 'korvex.item.sku.query.flatByItemIds/1.0.0';
const SAVE = 'korvex.item.quick.update.batch/1.0.0';

async function openDialog(names: string[], change: Change = () => {}) {
  const counter = demoHost();
  // Set before the SKUs are queried, so that the dialog opens with the altered ones.
  counter.alter(SKUS, change);
  const itemIds: Id[] = [];
  for (const keyword of names) {
    const { items } = await GoodsManageService.queryShopGoodsList({ page: 1, keyword });
    itemIds.push(items?.[0]?.itemId ?? 0);
  }
  const items = await GoodsManageService.querySkuModelWithItemIds(itemIds, { withInnerStock: true });
  const headerConfig = await GoodsManageService.querySellableStockHeaderConfig();
  const onPartlySaved = vi.fn();
  const page = startPage(StockBatchEditDialogPage, { options: { items, headerConfig, onPartlySaved } });
  return { counter, page, itemIds, onPartlySaved };
}

it('sends again only what the server has not taken', async () => {
  // Nobody can change the pens while they are being checked.
  const { counter, page, itemIds, onPartlySaved } = await openDialog(['黑巧克力', '银色中性笔']);
  page.dispatch(StockBatchEditDialogAction.batchUpdateByField({ type: 'total', value: '5' }));
  // The chocolate is saved and the pens are not. Reading again gives the chocolate a total of 5,
  // which equals the entry, so just the pens are still a change.
  await page.dispatch(StockBatchEditDialogAction.submit());
  expect(await counter.toasts()).toEqual(['部分商品库存更新失败']);
  // Both ids are told, as the list is of the goods sent and not of those saved.
  expect(onPartlySaved).toHaveBeenCalledWith(itemIds);
  await page.dispatch(StockBatchEditDialogAction.submit());
  const itemsSent = ((await counter.sent(SAVE)) as { sku_list: { item_id: Id }[] }[]).map(({ sku_list }) =>
    sku_list.map(({ item_id }) => item_id),
  );
  // One inner list for each save request: both goods first, then the pens alone.
  expect(itemsSent).toEqual([itemIds, itemIds.slice(1)]);
});

// In both cases the answer can't confirm the save. The SKUs read afterwards do: their total is the
// 5 that was entered.
it.each<[string, (counter: ReturnType<typeof demoHost>) => unknown]>([
  ['no answer came', (counter) => counter.lose(SAVE)],
  ['the answer has no total', (counter) => counter.alter(SAVE, ({ success_count }) => ({ success_count }))],
])('leaves when all is saved, though %s', async (_, lose) => {
  const { counter, page, onPartlySaved } = await openDialog(['黑巧克力']);
  page.dispatch(StockBatchEditDialogAction.batchUpdateByField({ type: 'total', value: '5' }));
  lose(counter);
  await page.dispatch(StockBatchEditDialogAction.submit());
  expect(page.state.changes).toEqual([]);
  // The dialog closes with the ids here, whereas the callback is for one that stays open.
  expect(onPartlySaved).not.toHaveBeenCalled();
});

it('leaves the list behind it as it is when nothing was saved', async () => {
  const { counter, page, onPartlySaved } = await openDialog(['黑巧克力']);
  page.dispatch(StockBatchEditDialogAction.batchUpdateByField({ type: 'total', value: '5' }));
  counter.refuse(SAVE, { code: 400, message: '正在盘点' });
  await page.dispatch(StockBatchEditDialogAction.submit());
  // The entry is kept, so it can be sent again.
  expect(page.state.changes).toHaveLength(1);
  expect(onPartlySaved).not.toHaveBeenCalled();
});

// With the SKU id alone both rows would share the key 0, and an entry for the first would count
// for the second too. The item id in rowIdOf prevents that.
it('keeps two goods apart whose SKUs have the same id', async () => {
  const { page, itemIds } = await openDialog(['黑巧克力', '红富士苹果'], (skus) => {
    for (const sku of skus) sku.sku_id = 0;
  });
  const [sku] = page.state.items;
  if (sku) page.dispatch(StockBatchEditDialogAction.updateItemStock({ sku, type: 'total', value: '5' }));
  expect(page.state.changes).toMatchObject([{ itemId: itemIds[0], stockNumStr: '5' }]);
});

it('gives goods that are counted no parts', async () => {
  const { counter, page } = await openDialog(['黑巧克力', '红富士苹果']);
  for (const sku of page.state.items)
    page.dispatch(StockBatchEditDialogAction.updateItemStock({ sku, type: 'total', value: '2.5' }));
  // The chocolate is counted, so 2.5 is cut to 2, which one toast tells. The apples are weighed
  // and keep 2.5.
  expect(page.state.changes.map(({ stockNumStr }) => stockNumStr)).toEqual(['2', '2.5']);
  expect(await counter.toasts()).toEqual(['非计重商品不支持小数']);
});
