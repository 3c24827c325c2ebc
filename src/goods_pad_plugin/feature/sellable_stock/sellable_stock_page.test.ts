import type { ReactElement } from 'preact/compat';
import { expect, it, onTestFinished, vi } from 'vitest';
import { KQModalRoute } from '@/common_plugin/widget/modal/modal_route';
import { demoHost } from '@/counter/demo_host';
import type { ShopGoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/shop_goods_model';
import { startPage } from '@/toolkit/page_store';
import { SellableStockPage } from './sellable_stock_page';
import { goods, SellableStockAction, settings } from './sellable_stock_state';
import type { StockBatchEditArguments } from './stock_batch_edit_dialog/stock_batch_edit_dialog_state';

const LIST = 'korvex.item.stock.page.query/1.0.0';
const SKUS = 'korvex.item.sku.query.flatByItemIds/1.0.0';
const SAVE = 'korvex.item.quick.update.batch/1.0.0';

async function openList() {
  const counter = demoHost();
  const page = startPage(SellableStockPage);
  // This state is taken once. The helpers below read page.state anew at each call, so they see
  // what later loads have brought.
  const { state, dispatch } = page;
  await expect.poll(() => page.state.goods.items.length).toBe(20);
  const loadAll = async () => {
    while (!page.state.goods.isComplete) await dispatch(goods.loadMore());
    return page.state.goods.items.map(({ title }) => title);
  };
  // Finds goods only among the pages loaded so far, so tests that need one further down call
  // loadAll first.
  const find = (name: string) => page.state.goods.items.find(({ title }) => title?.includes(name));
  const listIsThere = () => expect.poll(() => page.state.goods.isLoading).toBe(false);
  return { counter, page, state, dispatch, loadAll, find, listIsThere };
}

it('changes a stock far down the list, and has all goods once when it is scrolled to its end', async () => {
  const { counter, page, dispatch, loadAll, find, listIsThere } = await openList();
  const all = await loadAll();
  const yoghurt = find('草莓风味酸奶');
  expect(yoghurt).toMatchObject({ totalStockNumStr: '20' });
  const itemId = yoghurt?.itemId ?? 0;
  const change = (value: string) =>
    dispatch(SellableStockAction.submitStock({ itemId, type: 'total', value }));
  await change('7');
  await listIsThere();
  expect(find('草莓风味酸奶')).toMatchObject({ totalStockNumStr: '7' });
  // Renewing one goods must neither shorten the list nor double a row, and scrolling on must give
  // the same titles in the same order.
  expect(page.state.goods.items).toHaveLength(all.length);
  expect(await loadAll()).toEqual(all);

  // The server has taken it, but nobody hears of it: the list shows it all the same.
  counter.lose(SAVE);
  // The save may have gone through, so the effect rejects with this text and also reads the goods
  // again, which brings the 6 into the list.
  await expect(change('6')).rejects.toThrow('是否已保存，以列表为准');
  await expect.poll(() => find('草莓风味酸奶')?.totalStockNumStr).toBe('6');

  // The refresh after a save asks for two pages here, so both requests are refused.
  for (const _ of ['its page', 'and the next']) counter.refuse(LIST, { code: 500, message: '系统繁忙' });
  await change('5');
  await listIsThere();
  // The 7 gives the first toast. The 6 gives none, as it was rejected. The 5 gives the other two:
  // the success at once, then the same words with the failed refresh added.
  expect(await counter.toasts()).toEqual([
    '更新库存成功',
    '更新库存成功',
    '更新库存成功，但页面未刷新：系统繁忙',
  ]);
  await change(' ');
  // A blank value ends before the SKUs are read, so the saves are those of 7, 6 and 5.
  expect(await counter.sent(SAVE)).toHaveLength(3);
});

/** The clerk closes the panel of the kinds once all of it was saved, or some, or nothing. */
function closePanel(saved: 'all' | 'some' | 'nothing') {
  // Replaces one opening of the panel. The view is called merely to build its element, from whose
  // props the options for the panel can be read without drawing it.
  const push = vi.spyOn(KQModalRoute, 'push').mockImplementationOnce(async (_, __, view) => {
    const { args } = (view(null as never) as ReactElement<{ args: { options: StockBatchEditArguments } }>)
      .props;
    const itemIds = args.options.items.map(({ itemId }) => itemId);
    // A part that was saved is reported through the callback, and the panel still closes with
    // null, as it does when nothing was saved.
    if (saved === 'some') args.options.onPartlySaved(itemIds);
    return saved === 'all' ? itemIds : null;
  });
  onTestFinished(() => push.mockRestore());
  return push;
}

type Job = (list: Awaited<ReturnType<typeof openList>>) => unknown;

/**
 * The fault is set when the job runs, after the list has been opened. Set earlier, a fault of the
 * list would hit its first load instead.
 */
const typeStock =
  (fault?: (counter: ReturnType<typeof demoHost>) => unknown): Job =>
  ({ counter, dispatch, find }) => {
    fault?.(counter);
    const { itemId = 0 } = find('海南香蕉') ?? {};
    return dispatch(SellableStockAction.submitStock({ itemId, type: 'total', value: '5' }));
  };

const changeTicked =
  (saved: Parameters<typeof closePanel>[0]): Job =>
  ({ dispatch }) => {
    closePanel(saved);
    return dispatch(SellableStockAction.onBatchEditStock());
  };

// The flag tells whether 海南香蕉 stays ticked. A refused save or an abandoned panel changed nothing,
// so the selection stands. After a save, or one that may have happened, the ticks are cleared and
// the list is read again.
it.each<[end: string, isTicked: boolean, job: Job]>([
  ['was saved', false, typeStock()],
  ['was saved, but the list fails', false, typeStock((counter) => counter.fail(LIST))],
  ['got no answer', false, typeStock((counter) => counter.lose(SAVE))],
  ['was refused', true, typeStock((counter) => counter.refuse(SAVE, { code: 400, message: '正在盘点' }))],
  ['was saved in the panel', false, changeTicked('all')],
  ['was saved there in part', false, changeTicked('some')],
  ['was given up there', true, changeTicked('nothing')],
])('begins the next job while the list is late, after one that %s', async (_, isTicked, job) => {
  const list = await openList();
  const { counter, page, dispatch, find, listIsThere } = list;
  const tick = (name: string) => dispatch(goods.tick(find(name) as ShopGoodsModel));
  tick('海南香蕉');
  // The list answers later than the job ends, which leaves a gap in which the clerk ticks the next
  // goods.
  counter.delay(LIST, 150);
  // Lost and refused saves reject, and that is expected here: what counts is the state afterwards.
  const done = Promise.resolve(job(list)).catch(() => {});
  // Its button can be pressed again.
  await done;
  // The list is loading in just those cases in which the ticks were cleared.
  expect(page.state.goods.isLoading).toBe(!isTicked);
  tick('红富士苹果');
  await listIsThere();
  const ticked = page.state.goods.tickedItems.map(({ title }) => title);
  // The new tick must survive the arrival of the list. The order is not that of ticking: 海南香蕉 was
  // ticked first and comes second.
  expect(ticked).toEqual(['红富士苹果', ...(isTicked ? ['海南香蕉'] : [])]);
});

it('an emptied search hides no goods of another type', async () => {
  const { page, state, dispatch } = await openList();
  await dispatch(SellableStockAction.performSearch('没有的商品'));
  expect(page.state.goods.items).toEqual([]);
  // Empties the box without the action that cancels a search. The change of type must then let go
  // of the old keyword, or the list would stay empty.
  state.search.text = '';
  await dispatch(SellableStockAction.changeGoodsType('physical'));
  expect(page.state.goods.items).not.toEqual([]);
});

it('opens the kinds of a goods that the list takes for one, and changes none of them', async () => {
  const { counter, dispatch, loadAll, find } = await openList();
  await loadAll();
  const panel = closePanel('nothing');
  const itemId = find('棉袜')?.itemId ?? 0;
  // The read returns more than one SKU, so the typed 5 is dropped and the panel opens in its
  // place.
  await dispatch(SellableStockAction.submitStock({ itemId, type: 'total', value: '5' }));
  expect(panel).toHaveBeenCalledOnce();
  expect(await counter.sent(SAVE)).toEqual([]);
});

it('opens the kinds of a goods whose planned stock alone can be changed', async () => {
  const { counter, dispatch, loadAll, find } = await openList();
  await loadAll();
  await counter.alter(SKUS, (skus) => {
    for (const sku of skus) Object.assign(sku, { can_edit_stock: false, can_edit_plan_stock: true });
  });
  const panel = closePanel('nothing');
  const itemId = find('棉袜')?.itemId ?? 0;
  for (const type of ['spot', 'plan'] as const) {
    // Checked ahead of both rounds: in the second it proves that spot, which follows
    // can_edit_stock, opened nothing. Then plan opens the panel once.
    expect(panel).not.toHaveBeenCalled();
    await dispatch(SellableStockAction.shouldJumpInToBatchEditPage({ itemId, type }));
  }
  expect(panel).toHaveBeenCalledOnce();
});

it('says why a stock cannot be changed', async () => {
  const { counter, dispatch, find } = await openList();
  const change = (name: string) =>
    dispatch(SellableStockAction.submitStock({ itemId: find(name)?.itemId ?? 0, type: 'total', value: '5' }));
  // An answer that arrives but counts no success is a failure too.
  counter.answer(SAVE, { total_count: 1, success_count: 0, failed_items: [] });
  await change('红富士苹果');
  await change('鲜牛奶');
  // Without a reason from the server, the general text about 进出存 is shown.
  counter.alter(SKUS, ([sku]) => {
    sku.can_not_edit_stock_reason = '';
  });
  await change('鲜牛奶');
  // No SKUs at all is told apart from SKUs that can't be edited, and asks the clerk to refresh.
  counter.answer(SKUS, null);
  await change('红富士苹果');
  // Nothing is ticked, so the sum of SKUs is 0 and both the edit and the print are turned down
  // with the same text.
  await dispatch(SellableStockAction.onBatchEditStock());
  await dispatch(SellableStockAction.onPrint());
  const none = '所选商品规格数请大于0且小于等于50';
  expect(await counter.toasts()).toEqual([
    '更新库存失败，请重试',
    expect.stringMatching(/^批次商品/),
    '开启了进出存的商品不支持修改库存',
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
  // With spot stock kept, the total turns fixed and a second column joins it.
  expect(page.state.shopSettings).toMatchObject({
    hasEditPermission: true,
    columns: [{ isFixed: true }, {}],
  });
  counter.fail('korvex.item.shop.stock.header.get/1.0.0');
  const closed = startPage(SellableStockPage);
  // Before the settings arrive, and after they fail, the page falls back to a lone total column
  // without the right to edit.
  expect(closed.state.shopSettings).toMatchObject({ hasEditPermission: false, columns: [{ type: 'total' }] });
  await expect.poll(() => closed.state.settings.isLoading).toBe(false);
  expect(closed.state.shopSettings.hasEditPermission).toBe(false);
  await expect.poll(() => closed.state.goods.items.length).toBe(20);
  // Loading the list a second time also asks again for the failed settings, which brings the right
  // back.
  await closed.dispatch(goods.reload());
  await expect.poll(() => closed.state.shopSettings.hasEditPermission).toBe(true);
});

it('asks again for a right that it could not learn, and calls it missing only when it is', async () => {
  const counter = demoHost();
  const header = 'korvex.item.shop.stock.header.get/1.0.0';
  counter.delay(header, 50);
  // Two failures are queued: one for the page's own load, one for the retry by the second edit.
  counter.fail(header);
  counter.fail(header);
  const page = startPage(SellableStockPage);
  const edit = () => page.dispatch(SellableStockAction.onBatchEditStock());
  // The four edits meet the settings in turn: still loading, failing again, there but with nothing
  // ticked, and there without the permission. The last toast must not appear before the permission
  // is known to be missing.
  await edit();
  await expect.poll(() => page.state.settings.error).not.toBeNull();
  await edit();
  await edit();
  counter.set('PERM_SELLABLE_STOCK_EDIT', false);
  await page.dispatch(settings.reload());
  await edit();
  expect(await counter.toasts()).toEqual([
    '数据加载中请稍后重试',
    expect.stringContaining('网络'),
    expect.stringMatching(/^所选商品/),
    '暂无权限，请联系管理员开通',
  ]);
});
