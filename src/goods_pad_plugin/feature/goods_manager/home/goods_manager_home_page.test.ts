/*
 * Runs the page's store against a demo host, without drawing the view. Each test prepares what the
 * host will answer, delay, refuse or lose before the call in question is made, then dispatches
 * actions and reads the page's state, the toasts or the calls that were sent. Since several
 * effects end before their reload does, tests poll isLoading or the rows instead of trusting the
 * awaited dispatch alone.
 */
import { expect, it } from 'vitest';
import { UnansweredError } from '@/common_plugin/service/unanswered';
import { demoHost } from '@/counter/demo_host';
import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import type { GoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import {
  GoodsSource,
  GoodsSpuService,
} from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import { appLayers } from '@/toolkit/page_container';
import { copyWith, startPage } from '@/toolkit/page_store';
import { batchOperations } from './batch_operations';
import { deleteGoods } from './delete_goods';
import { GoodsManagerHomePage } from './goods_manager_home_page';
import { GoodsManagerHomeAction, goods } from './goods_manager_home_state';

const MODAL = 'retail_home_channel/openModal';
const SEARCH = 'korvex.item.lite.product.search/1.0.0';
const GROUPS = 'korvex.retail.product.category.biz.querycategories/1.0.0';
const DISPLAY = 'korvex.item.batch.quick.update.display/1.0.0';
const DELETION = 'korvex.retail.product.spu.delete.result/1.0.0';

/**
 * Lets a row of a test table bring its own fault to be set on the host.
 */
type Counter = ReturnType<typeof demoHost>;

/** The page with goods that are ticked, found by name. */
async function openWith(...names: string[]) {
  const counter = demoHost();
  const page = startPage(GoodsManagerHomePage);
  // Looks in the present state on each call, so after a reload it gives the new row. A missing
  // name throws, which tells more than an undefined row further on.
  const find = (name: string) => {
    const found = page.state.goods.items.find(({ title }) => title === name);
    if (!found) throw new Error(`No ${name} in the list.`);
    return found;
  };
  // The first page brings 20 goods, and names can be found and ticked only after it has arrived.
  await expect.poll(() => page.state.goods.items.length).toBe(20);
  for (const name of names) page.dispatch(goods.tick(find(name)));
  return { counter, page, find };
}

it('moves goods to the group that was chosen', async () => {
  const { counter, page, find } = await openWith('红富士苹果', '本地青菜', '赣南脐橙');
  counter.answer(MODAL, { selectModel: '{"id":6003,"name":"百货"}' });
  await page.dispatch(GoodsManagerHomeAction.goodsJumpToBatchChangeCategory());
  // The dispatch may end before the list has been read again, and the groups below come from that
  // reading.
  await expect.poll(() => page.state.goods.isLoading).toBe(false);
  expect(['红富士苹果', '本地青菜', '赣南脐橙'].map((name) => find(name).categoryName)).toEqual([
    '百货',
    '百货',
    '水果',
  ]);
  expect(page.state.goods.tickedItems).toEqual([]);
  // Asks another service for group 6003, to see that the move has reached the host's data and not
  // merely the rows on the page.
  const { items } = await GoodsSpuService.queryGoodsSpuList(GoodsSource.library, {
    pageNo: 1,
    categoryIds: [6003],
  });
  expect(items?.map(({ name }) => name)).toContain('红富士苹果');

  // Closed without a choice.
  page.dispatch(goods.tick(find('红富士苹果')));
  counter.answer(MODAL, null);
  await page.dispatch(GoodsManagerHomeAction.goodsJumpToBatchChangeCategory());
  expect(page.state.goods.tickedItems).toHaveLength(1);
});

it('does not call a change failed when only the list fails after it', async () => {
  const { counter, page } = await openWith('红富士苹果');
  counter.answer(MODAL, { selectModel: '{"id":6003,"name":"百货"}' });
  // Set before the job starts, yet it strikes after the change: the list is searched again only
  // once the goods have moved.
  counter.fail(SEARCH);
  await page.dispatch(GoodsManagerHomeAction.goodsJumpToBatchChangeCategory());
  await expect.poll(() => page.state.goods.isLoading).toBe(false);
  // The success is told first, by itself; the second toast repeats it and adds that the page was
  // not refreshed. The pattern leaves the wording before 网络 open.
  expect(await counter.toasts()).toEqual([
    '1个商品已修改分组',
    expect.stringMatching(/^1个商品已修改分组，但页面未刷新：.*网络/),
  ]);
});

/** Answers the question that the page asks above itself. */
async function answerQuestion(button: string) {
  // Takes the first standing layer without a slot as the question. It is polled because the
  // question may appear some time after the action was dispatched.
  const question = () => appLayers.standing().find(({ options }) => !options.slot);
  await expect.poll(question).toBeDefined();
  question()?.close(button);
}

it('offers to read the list again where it fails after all goods in it were deleted', async () => {
  const { counter, page } = await openWith();
  page.dispatch(goods.tickAll(true));
  // Not awaited yet: the job waits for the answer to its question, which is given below.
  const done = page.dispatch(GoodsManagerHomeAction.selectedGoodsBatchDelete());
  // The first list is already there, so the failure meets the reading that follows the deletion.
  counter.fail(SEARCH);
  await answerQuestion('确定');
  await done;
  await expect.poll(() => page.state.goods.isLoading).toBe(false);
  // Null together with an error says that the list is unknown; an empty list would claim that the
  // shop has no goods.
  expect(page.state.goods).toMatchObject({ value: null, error: { message: expect.stringMatching('网络') } });
});

// isTicked says whether the bananas keep their tick after the first job. They do when it was
// refused or given up, and lose it when it was saved or may have been saved.
it.each<[end: string, isTicked: boolean, answer: string, fault?: (counter: Counter) => unknown]>([
  ['was saved', false, '确定'],
  ['was saved, but the list fails', false, '确定', (counter) => counter.fail(SEARCH)],
  ['got no answer', false, '确定', (counter) => counter.lose(DISPLAY)],
  ['was refused', true, '确定', (counter) => counter.refuse(DISPLAY, { code: 500, message: '系统繁忙' })],
  ['was given up', true, '取消'],
])('does the next job while the list is late, after one that %s', async (_, isTicked, answer, fault) => {
  const { counter, page, find } = await openWith('海南香蕉');
  const [bananas, apples] = [find('海南香蕉'), find('红富士苹果')];
  const { selectedGoodsBatchDown, selectedGoodsBatchUp } = GoodsManagerHomeAction;
  const list = () => page.state.goods;
  // Keeps the reload after the first job on its way while the second job is started.
  counter.delay(SEARCH, 300);
  fault?.(counter);
  // Some of these jobs may reject; the test is about what can be done next, so a rejection is
  // swallowed here.
  const first = Promise.resolve(page.dispatch(selectedGoodsBatchDown())).catch(() => {});
  await answerQuestion(answer);
  // Its button can be pressed again.
  await first;
  // The list is being read again just where the first job may have changed something, which are
  // the cases that drop the tick.
  expect(list().isLoading).toBe(!isTicked);
  expect(list().tickedItems).toHaveLength(isTicked ? 1 : 0);
  page.dispatch(goods.tick(apples));
  const second = page.dispatch(selectedGoodsBatchUp());
  await answerQuestion('确定');
  await second;
  // The first job may have sent a call of the same name, so the last one is taken.
  const [sent] = (await counter.sent(DISPLAY)).slice(-1);
  // The apples come first although they were ticked last. After a refusal both ids are sent; after
  // a saved job, the apples alone.
  expect(sent).toMatchObject({ item_ids: [apples.itemId, ...(isTicked ? [bananas.itemId] : [])] });
  await expect.poll(() => list().isLoading).toBe(false);
  expect(list().tickedItems).toEqual([]);
});

// The first entry ignores the row it is called with, while the second is the action creator itself
// and opens the form for that row.
it.each([
  ['the groups were pulled down', () => GoodsManagerHomeAction.categoryListOnRefresh()],
  ['the goods form was closed', GoodsManagerHomeAction.jumpToCreatGoods],
])('keeps what is ticked while the list is late, after %s', async (_, action) => {
  const { counter, page, find } = await openWith('海南香蕉');
  for (const name of [SEARCH, GROUPS]) counter.delay(name, 150);
  counter.answer(MODAL, null);
  const done = page.dispatch(action(find('红富士苹果')));
  // The tick below has to fall while the list is loading, so the test waits for the load to begin.
  await expect.poll(() => page.state.goods.isLoading).toBe(true);
  page.dispatch(goods.tick(find('红富士苹果')));
  await done;
  await expect.poll(() => page.state.goods.isLoading).toBe(false);
  // The bananas were ticked before the reload and have lost their tick; the apples, ticked during
  // it, have kept theirs.
  expect(page.state.goods.tickedItems).toEqual([find('红富士苹果')]);
});

it('takes all goods for ticked only when they were ticked at once, and are all that is there', async () => {
  const { counter, page, find } = await openWith();
  const tickAll = (all: boolean) => page.dispatch(GoodsManagerHomeAction.selectAllGoods(all));
  const isSelectAll = () => page.state.isSelectAll;
  // Ticks every row singly: the set is full, but it was not left by 全选, so it does not count as
  // such.
  for (const row of page.state.goods.items) page.dispatch(goods.tick(row));
  expect(isSelectAll()).toBe(false);
  tickAll(true);
  expect(isSelectAll()).toBe(true);
  // A second tick on the apples takes them out again, which makes another set than the one
  // remembered.
  page.dispatch(goods.tick(find('红富士苹果')));
  expect(isSelectAll()).toBe(false);
  tickAll(true);
  await page.dispatch(goods.loadMore());
  // The 20 ticks are still the set that 全选 left, but the list has grown by a page and is no longer
  // covered.
  expect([isSelectAll(), page.state.goods.tickedItems.length]).toEqual([false, 20]);
  tickAll(true);
  tickAll(false);
  // This set too was left by 全选, but 0 ticks do not match the length of a list that has goods.
  expect([isSelectAll(), page.state.goods.tickedItems.length]).toEqual([false, 0]);

  await page.dispatch(goods.reload());
  // While the list is late, which then brings another goods in place of one that was ticked.
  counter.alter(SEARCH, ({ items: [first] }) => {
    // Gives the first goods of the answer an id that nobody has ticked.
    first.item_id = 1;
  });
  // Not awaited, so that the old rows are ticked while the new ones are under way.
  const reloaded = page.dispatch(goods.reload());
  tickAll(true);
  await reloaded;
  // Of 20 ticks one has lost its goods, and the goods in its place is unticked: 19 against 20
  // rows.
  expect([isSelectAll(), page.state.goods.tickedItems.length]).toEqual([false, 19]);
});

// left holds what the changed row must still show, and undefined means that it must be gone. Taken
// off display, a goods leaves a list filtered by status 1, but stays with isDisplay 0 in a list of
// all.
it.each<
  [job: string, status: number | null, action: typeof GoodsManagerHomeAction.goodsBatchDown, left: unknown]
>([
  ['删除', null, GoodsManagerHomeAction.goodsBatchDelete, undefined],
  ['下架, among those on display,', 1, GoodsManagerHomeAction.goodsBatchDown, undefined],
  ['下架, among all,', null, GoodsManagerHomeAction.goodsBatchDown, { isDisplay: 0 }],
])(
  'shows at once what %s has done far down the list, which keeps its place',
  async (_, status, action, left) => {
    const { counter, page } = await openWith();
    await page.dispatch(goods.load({ ...page.state.goods.asked, status }));
    for (const _ of [2, 3]) await page.dispatch(goods.loadMore());
    const before = page.state.goods.items;
    // With 20 goods to a page, index 45 lies on the third, which is why two more pages were
    // loaded.
    const changed = before[45] as GoodsModel;
    const others = () => page.state.goods.items.filter((row) => !goods.isSame(row, changed));
    // The order of all other rows before the change, against which each check compares.
    const titles = before.filter((row) => row !== changed).map(({ title }) => title);
    const check = () => {
      const now = page.state.goods.items.find((row) => goods.isSame(row, changed));
      if (left) expect(now).toMatchObject(left);
      else expect(now).toBeUndefined();
      // Cut to the old length, since a reload may fill the list up with further goods at its end;
      // those before must neither move nor vanish.
      expect(
        others()
          .map(({ title }) => title)
          .slice(0, titles.length),
      ).toEqual(titles);
    };
    // Holds the reload back, so the first check sees what the page shows by itself, before the
    // server's list arrives.
    counter.delay(SEARCH, 100);
    const done = page.dispatch(action(changed));
    await answerQuestion('确定');
    await done;
    expect(page.state.goods.isLoading).toBe(true);
    check();
    await expect.poll(() => page.state.goods.isLoading).toBe(false);
    check();
    counter.answer(MODAL, null);
    // Closing the form of another row reloads the list in place, and the third check shows that
    // the earlier change and the order survive this too.
    await page.dispatch(GoodsManagerHomeAction.jumpToCreatGoods(page.state.goods.items[3] as GoodsModel));
    await expect.poll(() => page.state.goods.isLoading).toBe(false);
    check();
  },
);

it('shows what has become of a change that nobody has answered', async () => {
  const { counter, page, find } = await openWith();
  // The host carries out the change and just its answer is lost, as the new price further down
  // shows.
  counter.lose('korvex.item.quick.update.price/1.0.0');
  const change = GoodsManagerHomeAction.goodsQuickChangePrice({ goods: find('红富士苹果'), typed: '13' });
  await expect(page.dispatch(change)).rejects.toThrow('是否已保存，以列表为准');
  // The model counts in hundredths, so 13 typed is 1300. It appears although the action was
  // rejected, because the list is read again after it.
  await expect.poll(() => find('红富士苹果').price).toBe(1300);
  page.dispatch(goods.tick(find('海南香蕉')));
  counter.lose('korvex.retail.product.spu.batch.update/1.0.0');
  counter.answer(MODAL, { selectModel: '{"id":6003,"name":"百货"}' });
  await expect(page.dispatch(GoodsManagerHomeAction.goodsJumpToBatchChangeCategory())).rejects.toThrow(
    '是否已保存',
  );
  await expect.poll(() => find('海南香蕉').categoryName).toBe('百货');
});

// Both faults hit the question about the result, when the deletion has already been sent. Even a
// refusal there says nothing of how the deletion went, so it too counts as unanswered.
it('calls goods neither deleted nor kept when nobody says how their deletion has ended', async () => {
  const { counter, find } = await openWith();
  counter.lose(DELETION);
  await expect(deleteGoods([find('西红柿')])).rejects.toBeInstanceOf(UnansweredError);
  counter.refuse(DELETION, { code: 500, message: '系统繁忙' });
  await expect(deleteGoods([find('本地青菜')])).rejects.toBeInstanceOf(UnansweredError);
});

it('names each goods to the server once, also where the list has two items of one', async () => {
  const { counter, find } = await openWith();
  const [apples, bananas] = [find('红富士苹果'), find('海南香蕉')];
  // Two rows with different item ids that share one idSummary, as when one goods is listed by two
  // of its items.
  const sameGoods = [apples, copyWith(bananas, { idSummary: apples.idSummary })];
  const { spuId, offlineItemId } = apples.idSummary;
  counter.answer(DELETION, { total_num: 1, success_num: 1, fail_num: 0, task_status: 'HANDLED' });
  // Counts goods, not rows: two rows went in, and one goods was deleted.
  expect(await deleteGoods(sameGoods)).toBe(1);
  expect(await counter.sent('korvex.retail.product.spu.batch.delete.async/1.0.0')).toEqual([
    { spu_ids: [spuId], online_item_ids: [] },
  ]);
  counter.answer(MODAL, null);
  await batchOperations.changeStock.run(null, sameGoods);
  // The stock page is opened with the offline item's number, once for both rows.
  expect(await counter.sent(MODAL)).toMatchObject([{ params: { itemIdList: [offlineItemId] } }]);
});

it('hands the batch pages the numbers that they need, and loads anew only after a change', async () => {
  const { counter, page } = await openWith('红富士苹果', '黄心土豆');
  const { goodsJumpToBatchChangePrice, goodsJumpToBatchChangeStock } = GoodsManagerHomeAction;
  counter.answer(MODAL, null);
  await page.dispatch(goodsJumpToBatchChangePrice());
  // A page closed with null has changed nothing, so both ticks remain for the next job.
  expect(page.state.goods.tickedItems).toHaveLength(2);
  counter.answer(MODAL, { needReload: true });
  await page.dispatch(goodsJumpToBatchChangeStock());
  // needReload tells of a change, after which the list is loaded anew and the ticks are dropped.
  expect(page.state.goods.tickedItems).toHaveLength(0);
  // Each page gets a number of its own kind, and just one of them although two goods are ticked.
  expect(await counter.sent(MODAL)).toMatchObject([
    { url: '//goods/goods_manager_change_price', params: { itemIdList: [5700001] } },
    { url: '//goods/goods_manager_change_stock', params: { itemIdList: [7700001] } },
  ]);
});

it('says why nothing is done with goods that the server has only a part of', async () => {
  const { counter, page, find } = await openWith('黄心土豆');
  const { goodsQuickChangePrice, goodsBatchUp, jumpToCreatGoods, selectedGoodsBatchUp } =
    GoodsManagerHomeAction;
  const potatoes = find('黄心土豆');
  await page.dispatch(goodsQuickChangePrice({ goods: potatoes, typed: '5' }));
  await page.dispatch(goodsBatchUp(potatoes));
  await page.dispatch(jumpToCreatGoods(potatoes));
  await page.dispatch(selectedGoodsBatchUp());
  // The toasts stand in the order of the four actions. The last speaks of a selection, since it
  // came from the ticked goods and not from one row.
  expect(await counter.toasts()).toEqual([
    '当前商品异常，不支持修改库存',
    '该商品异常，不支持编辑',
    '该商品异常，不支持编辑',
    '当前已选商品中包含异常商品，不支持编辑',
  ]);
});

it('opens the goods form for those who may make goods, in the group that is shown', async () => {
  const { counter, page } = await openWith();
  counter.set('PERM_GOODS_CENTER_ADD', false);
  await page.dispatch(GoodsManagerHomeAction.jumpToCreatGoods(null));
  // Without the permission the form is not opened at all.
  expect(await counter.sent(MODAL)).toEqual([]);
  counter.set('PERM_GOODS_CENTER_ADD', true);
  const [category = null] = page.state.categories.value ?? [];
  await page.dispatch(goods.load({ ...page.state.goods.asked, category }));
  counter.answer(MODAL, null);
  await page.dispatch(GoodsManagerHomeAction.jumpToCreatGoods(null));
  // 6001 is the id of the first group, taken from the filters of the list; a null itemId asks for
  // a new goods.
  expect(await counter.sent(MODAL)).toMatchObject([{ params: { itemId: null, categoryId: 6001 } }]);
});

it('an emptied search hides no goods from the next group, nor one that was made since', async () => {
  const { counter, page } = await openWith();
  const search = async () => {
    await page.dispatch(GoodsManagerHomeAction.startSearch(' 没有的商品 '));
    expect(page.state.goods.items).toEqual([]);
    // Empties the field without searching, so the filters asked last still hold the old word.
    page.state.search.text = '';
  };
  await search();
  const [category = null] = page.state.categories.value ?? [];
  // The spread carries that old word along, and the group's goods must come all the same.
  await page.dispatch(goods.load({ ...page.state.goods.asked, category }));
  expect(page.state.goods.items).not.toEqual([]);
  await search();
  counter.answer(MODAL, null);
  await page.dispatch(GoodsManagerHomeAction.jumpToCreatGoods(null));
  // Polled, because the form's effect does not wait for the list.
  await expect.poll(() => page.state.goods.items).not.toEqual([]);
});

it('shows the groups as they are now, and all goods again, when the column is pulled down', async () => {
  const { page } = await openWith();
  const [category = null] = page.state.categories.value ?? [];
  await page.dispatch(goods.load({ ...page.state.goods.asked, category }));
  // These changes go straight to the service, so the page learns of them when the column is pulled
  // down.
  await SkuOperateService.editGoodsGrouping(6003, '日用百货');
  await SkuOperateService.sortGoodsGrouping(6003, 6001, -1);
  await page.dispatch(GoodsManagerHomeAction.categoryListOnRefresh());
  // The group was moved before 6001 as well as renamed, so it is now the first.
  expect(page.state.categories.value?.[0]?.name).toBe('日用百货');
  expect(page.state.goods.asked.category).toBeNull();
});
