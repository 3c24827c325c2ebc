/*
 * Drives the goods list through its filters, the keypad edits in its rows and its actions on many
 * goods, and compares what the page shows with the requests that were sent. `rows` and `row` are
 * resolved at each use in the last `main`, so they follow the page that comes last. A late,
 * refused or failing reply is arranged before the step that triggers its request. Each test opens
 * the list for itself, but its steps build on the filters, ticks and stock that the previous ones
 * left.
 */
import type { FrameLocator } from '@playwright/test';
import { button, expect, test } from './counter';
import { search, type } from './fields';

const SEARCH = 'korvex.item.lite.product.search/1.0.0';
const GROUPS = 'korvex.retail.product.category.biz.querycategories/1.0.0';
const PRICE = 'korvex.item.quick.update.price/1.0.0';
const STOCK = 'korvex.item.quick.update.stock/1.0.0';
const BATCH = 'korvex.item.quick.update.batch/1.0.0';
const DELETION = 'korvex.retail.product.spu.delete.result/1.0.0';

const rows = (app: FrameLocator) => app.getByRole('main').last().getByRole('listitem');
const row = (app: FrameLocator, name: string) => rows(app).filter({ hasText: name });

test('goods are found by their group, display and name', async ({ counter, app }) => {
  // Goods and groups load separately: without the groups, the goods still have to appear, and a
  // retry brings the groups.
  await counter.fail(GROUPS);
  void counter.open('//goods/goods_manager_home', {});
  await expect(row(app, '红富士苹果')).toBeVisible();
  await button(app, '重试').click();
  await expect(button(app, '水果')).toBeVisible();
  // The answer for 水果 is still on its way when 蔬菜 is picked, and must not end up in the list of
  // the latter.
  await counter.delay(SEARCH, 600);
  await button(app, '水果').click();
  await button(app, '蔬菜').click();
  await expect(rows(app)).toHaveText([/本地青菜/, /西红柿/, /黄心土豆/]);

  await button(app, '全部状态').click();
  await app.getByText('已下架', { exact: true }).last().click();
  await expect(app.getByText('暂无商品')).toBeVisible();
  // The display filter is added to the chosen group and does not replace it.
  expect((await counter.sent(SEARCH)).at(-1)).toMatchObject({ is_displays: [0], category_ids: [600102] });
  await search(app, '青菜');
  await expect(app.getByText('没有找到相关商品')).toBeVisible();
  await button(app, '已下架').click();
  await app.getByText('全部状态', { exact: true }).last().click();
  await expect(rows(app)).toHaveText(/本地青菜/);
  await button(app, '全部商品').click();

  const found = [/鲜牛奶/, /牛奶沐浴露/];
  await search(app, ' 牛奶 ');
  await expect(rows(app)).toHaveText(found);
  // Clearing the field alone starts no new search, so the goods found before stay in the list.
  await button(app, '清空').tap();
  await expect(rows(app)).toHaveText(found);
  // Choosing a group ends the search, which shows in the return of the button for new goods and
  // the absence of 取消.
  await button(app, '蔬菜').tap();
  await expect(row(app, '本地青菜')).toBeVisible();
  await expect(button(app, '新建商品')).toBeVisible();
  await expect(button(app, '取消')).toBeHidden();
  await button(app, '全部商品').tap();
  await search(app, '牛奶');
  await expect(rows(app)).toHaveText(found);
  await button(app, '取消').click();
  await expect(row(app, '红富士苹果')).toBeVisible();
  // The word searched before is offered as a button when the field is tapped. The second round
  // shows that it still is after a cancelled search.
  for (const _ of [1, 2]) {
    await app.getByPlaceholder('请输入商品名称/条码').click();
    await button(app, '牛奶').click();
    await expect(rows(app)).toHaveText(found);
    await button(app, '取消').click();
  }

  await expect(row(app, '红富士苹果')).toBeVisible();
  await counter.refuse(SEARCH, { code: 500, message: '系统繁忙' });
  await search(app, '苹果');
  await expect(app.getByText('系统繁忙')).toBeVisible();
});

test('a price and a stock are what was typed, and nothing else', async ({ counter, app }) => {
  void counter.open('//goods/goods_manager_home', {});
  await search(app, '海盐苏打饼干');
  await type(app, button(app, '价格 13.90'), '19.99');
  await expect(button(app, '价格 19.99')).toBeVisible();
  await search(app, '矿泉水');
  await type(app, button(app, '价格 2.00'), '0.50');
  await expect(button(app, '价格 0.50')).toBeVisible();
  await type(app, button(app, '价格 0.50'), '0');
  await expect(app.getByText('价格最小为0.01')).toBeVisible();
  await expect(button(app, '价格 0.50')).toBeVisible();
  const prices = (await counter.sent(PRICE)) as { skus: unknown }[];
  // Prices travel in hundredths, so 19.99 is sent as 1999 and 0.50 as 50. There are two entries
  // for three inputs because the 0 is refused before anything is sent.
  expect(prices.map(({ skus }) => skus)).toEqual([[{ price: 1999 }], [{ price: 50 }]]);

  await search(app, '精酿啤酒');
  await expect(button(app, '库存 96')).toBeVisible();
  // Writes off 2 cans while the list keeps showing 96, so the real stock is 94 when 90 is entered
  // below.
  void counter.open('//stock/shotcut/loss_out_order_create', { skuNo: 'S800018' });
  for (const _ of [1, 2]) await button(app, '增加').click();
  await button(app, '确定').click();
  await expect(app.getByText('报损数量')).toBeHidden();
  // No key is pressed for an empty text, and closing the keypad untouched must not send a stock.
  await type(app, button(app, '库存 96'), '');
  expect(await counter.sent(STOCK)).toEqual([]);
  await type(app, button(app, '库存 96'), '90');
  await expect(button(app, '库存 90')).toBeVisible();
  // Stock travels in thousandths, so 90 cans are sent as 90,000.
  expect(await counter.sent(STOCK)).toMatchObject([{ item_id: 7700018, skus: [{ stock_num: 90_000 }] }]);
  await search(app, '鲜牛奶');
  await type(app, button(app, '库存 24'), '20');
  // Goods kept in batches refuse a stock typed in the list, and the row stays at 24.
  await expect(app.getByText(/^批次商品/)).toBeVisible();
  await expect(button(app, '库存 24')).toBeVisible();

  void counter.open('//stock/stock_flow', { skuNo: 'S800018' });
  // The difference is counted from the real stock, 90 - 94 = -4, and not from the 96 that the row
  // showed.
  await expect(app.getByRole('listitem').first()).toContainText(/盘点.*-4 罐.*90 罐/);
});

test('many goods are taken off display, and deleted, at once', async ({ counter, app }) => {
  void counter.open('//goods/goods_manager_home', {});
  await button(app, '下架').last().click();
  await expect(app.getByText('请先选择商品')).toBeVisible();
  // The oranges are known to the server by half.
  for (const name of ['红富士苹果', '海南香蕉', '赣南脐橙']) await button(app, name).click();
  await expect(app.getByText('已选 3 个')).toBeVisible();
  await button(app, '下架').last().click();
  await expect(app.getByText('当前已选商品中包含异常商品，已过滤')).toBeVisible();
  // Three goods are ticked, but the oranges are filtered out, which leaves two.
  await expect(app.getByText('确定下架这2个商品吗？')).toBeVisible();
  await button(app, '确定').click();
  await expect(app.getByText('2个商品已下架')).toBeVisible();
  await expect(row(app, '海南香蕉')).toContainText('已下架');
  await expect(app.getByText('已选 0 个')).toBeVisible();

  const failed = { total_num: 1, success_num: 0, fail_num: 1, task_status: 'ERROR' };
  await counter.answer(DELETION, failed);
  await row(app, '西红柿').getByRole('button', { name: '删除' }).click();
  await button(app, '确定').click();
  await expect(app.getByText('批量删除失败')).toBeVisible();

  for (const name of ['红富士苹果', '海南香蕉', '赣南脐橙']) await button(app, name).click();
  // The first status reports a deletion still running, so the page has to ask again before it can
  // announce three deleted goods.
  await counter.answer(DELETION, { ...failed, fail_num: 0, task_status: 'HANDLING' });
  await button(app, '删除').last().click();
  await expect(app.getByText('商品删除后将无法恢复，确定删除这3个商品吗？')).toBeVisible();
  await button(app, '确定').click();
  await expect(app.getByText('批量删除中')).toBeVisible();
  await expect(app.getByText('3个商品已删除')).toBeVisible();
  await expect(rows(app).first()).toContainText('阳光玫瑰葡萄');
  // Its own deletion failed above, so it must have survived.
  await expect(row(app, '西红柿')).toBeVisible();
});

test('what is loaded later is not ticked, and too many goods are refused', async ({ page, counter, app }) => {
  void counter.open('//goods/goods_manager_home', {});
  await expect(row(app, '红富士苹果')).toBeVisible();
  const all = button(app, '全选');
  await all.click();
  await expect(app.getByText('已选 20 个')).toBeVisible();
  await rows(app).last().hover();
  // Turning the wheel once may not be enough to load more, so it is repeated until a third search
  // has been sent.
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    expect((await counter.sent(SEARCH)).length).toBeGreaterThan(2);
  }).toPass();
  // The rows that came later are not ticked, so 全选 no longer holds, while the 20 ticks from before
  // remain.
  await expect(all).toHaveAttribute('aria-pressed', 'false');
  await expect(app.getByText('已选 20 个')).toBeVisible();
  await all.click();
  await button(app, '改价格').click();
  // The limit of 50 applies to changing prices; taking the same goods off display still gets as
  // far as its question.
  await expect(app.getByText('最多支持50个SPU商品批量操作')).toBeVisible();
  await button(app, '下架').last().click();
  await expect(app.getByText(/^确定下架这\d+个商品吗？/)).toBeVisible();
});

test('all kinds of a goods get new prices, then new stock', async ({ page, counter, app }) => {
  void counter.open('//goods/goods_manager_home', {});
  await search(app, '棉袜');
  await button(app, '棉袜').click();
  await button(app, '改价格').click();
  const white = row(app, '棉袜 白色');
  const black = row(app, '棉袜 黑色');
  await type(app, white.getByRole('button'), '9.99');
  await type(app, black.getByRole('button'), '0');
  await expect(app.getByText('价格最小为0.01')).toBeVisible();
  await expect(black).toContainText('9.90');
  // A click beside the dialog must not discard the typed price, since it is saved right after.
  await app.locator('[data-barrier]').click({ position: { x: 9, y: 400 } });
  await counter.fail(BATCH);
  await button(app, '保存').click();
  await expect(app.getByText('网络')).toBeVisible();
  await button(app, '保存').click();
  await expect(page.getByText('1个SPU商品已修改')).toBeVisible();
  await expect(app.getByText('已选 0 个')).toBeVisible();
  // After the failed save the same change is sent again. The list holds one kind at 9.99, so the
  // black one, whose 0 was refused, is not sent along.
  expect((await counter.sent(BATCH)).at(-1)).toMatchObject({ update_type: 1, sku_list: [{ price: 999 }] });

  await button(app, '棉袜').click();
  await button(app, '改库存').click();
  await expect(white).toBeVisible();
  await button(app, '全部置满').click();
  await expect(app.getByText('确定置满这14个商品吗？')).toBeVisible();
  await button(app, '确定').click();
  // The row of the goods adds up its kinds: 14 times 99,999 is 1,399,986.
  await expect(row(app, '棉袜')).toContainText(String(14 * 99_999));
});
