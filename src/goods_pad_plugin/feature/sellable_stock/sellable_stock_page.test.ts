import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { SellableStockPage } from './sellable_stock_page';
import { goods, SellableStockAction, settings } from './sellable_stock_state';

const LIST = 'korvex.item.stock.page.query/1.0.0';
const SKUS = 'korvex.item.sku.query.flatByItemIds/1.0.0';
const SAVE = 'korvex.item.quick.update.batch/1.0.0';

async function openList() {
  const counter = demoHost();
  const page = startPage(SellableStockPage);
  const { state, dispatch } = page;
  await expect.poll(() => page.state.goods.items.length).toBe(20);
  const loadAll = async () => {
    while (!page.state.goods.isComplete) await dispatch(goods.loadMore());
    return page.state.goods.items.map(({ title }) => title);
  };
  const find = (name: string) => page.state.goods.items.find(({ title }) => title?.includes(name));
  return { counter, page, state, dispatch, loadAll, find };
}

it('changes a stock far down the list, and has all goods once when it is scrolled to its end', async () => {
  const { counter, page, dispatch, loadAll, find } = await openList();
  const all = await loadAll();
  const yoghurt = find('草莓风味酸奶');
  expect(yoghurt).toMatchObject({ totalStockNumStr: '20' });
  const itemId = yoghurt?.itemId ?? 0;
  const change = (value: string) =>
    dispatch(SellableStockAction.submitStock({ itemId, type: 'total', value }));
  await change('7');
  expect(find('草莓风味酸奶')).toMatchObject({ totalStockNumStr: '7' });
  expect(page.state.goods.items.length).toBeLessThan(all.length);
  expect(await loadAll()).toEqual(all);

  // The server has taken it, but nobody hears of it: the list shows it all the same.
  counter.lose(SAVE);
  await expect(change('6')).rejects.toThrow('是否已保存，以列表为准');
  expect(find('草莓风味酸奶')?.totalStockNumStr).toBe('6');

  counter.refuse(LIST, { code: 500, message: '系统繁忙' });
  await change('5');
  expect(await counter.toasts()).toEqual(['更新库存成功', '更新库存成功，但列表未刷新：系统繁忙']);
  await change(' ');
  expect(await counter.sent(SAVE)).toHaveLength(3);
});

it('says why a stock cannot be changed', async () => {
  const { counter, dispatch, find } = await openList();
  const change = (name: string) =>
    dispatch(SellableStockAction.submitStock({ itemId: find(name)?.itemId ?? 0, type: 'total', value: '5' }));
  counter.answer(SAVE, { total_count: 1, success_count: 0, failed_items: [] });
  await change('红富士苹果');
  await change('鲜牛奶');
  counter.answer(SKUS, null);
  await change('红富士苹果');
  await dispatch(SellableStockAction.onBatchEditStock());
  await dispatch(SellableStockAction.onPrint());
  const none = '所选商品规格数请大于0且小于等于50';
  expect(await counter.toasts()).toEqual([
    '更新库存失败，请重试',
    expect.stringMatching(/^批次商品/),
    '没有找到商品，请刷新列表',
    none,
    none,
  ]);
  counter.fail(SKUS);
  await expect(change('红富士苹果')).rejects.toThrow('获取SKU信息失败，请重试');
});

it('has neither right nor columns until both are there', async () => {
  const { counter, page, dispatch } = await openList();
  counter.set('spotStock', true);
  await dispatch(settings.reload());
  expect(page.state.shopSettings).toMatchObject({
    hasEditPermission: true,
    columns: [{ isFixed: true }, {}],
  });
  counter.fail('korvex.item.shop.stock.header.get/1.0.0');
  const closed = startPage(SellableStockPage);
  expect(closed.state.shopSettings).toMatchObject({ hasEditPermission: false, columns: [{ type: 'total' }] });
  await expect.poll(() => closed.state.settings.isLoading).toBe(false);
  expect(closed.state.shopSettings.hasEditPermission).toBe(false);
  await expect.poll(() => closed.state.goods.items.length).toBe(20);
  await closed.dispatch(goods.reload());
  await expect.poll(() => closed.state.shopSettings.hasEditPermission).toBe(true);
});
