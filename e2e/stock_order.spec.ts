/*
 * Fills a stock-out order by taps and scans and follows its totals to the request that creates it.
 * The first test carries one order through a local quantity check, a server refusal and the final
 * sending, so its totals build on each other. The second makes loading fail, retries, and then
 * changes the stock reply between two searches.
 */
import { expect, test } from './counter';
import { find, tile } from './orders';

const CREATE = 'korvex.retail.stock.create.otherout/1.0.0';
const CATEGORIES = 'korvex.retail.product.category.biz/1.0.0/querycategories';
const GOODS = 'korvex.retail.product.spus/1.0.0/search';
const STOCK = 'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo';

test('a clerk taps and scans goods into an order, mends it, and takes out what the server refuses', async ({
  counter,
  app,
  page,
}) => {
  void counter.open('//stock/other_out_order_edit');
  const popup = app.getByRole('dialog');
  await tile(app, '红富士苹果').click();
  await tile(app, '红富士苹果').click();
  await tile(app, '海南香蕉').click();
  await expect(app.getByText('共 2 种，总数 3')).toBeVisible();

  // The barcode of one goods, and the serial number of another.
  await counter.scan('6907120000207');
  await popup.getByRole('button', { name: '蓝牙耳机' }).click();
  await popup.getByRole('button', { name: '确定' }).click();
  await expect(app.getByText('共 3 种，总数 4')).toBeVisible();

  // One piece less makes the total 3 and sending stops at a popup. The increase there restores 4,
  // which is the total checked after the update.
  await app.getByRole('button', { name: '减少' }).nth(1).click();
  await app.getByRole('button', { name: '确定出库' }).click();
  await expect(popup.getByText('以下 1 个商品存在异常')).toBeVisible();
  await popup.getByRole('button', { name: '增加' }).click();
  await popup.getByRole('button', { name: '更新' }).click();
  await expect(popup).toHaveCount(0);
  await expect(app.getByText('共 3 种，总数 4')).toBeVisible();

  const errorItems = [{ skuId: 800001, errorMsg: '商品已下架' }];
  await counter.refuse(CREATE, { code: 7, message: '失败', error_data: { totalSize: 1, errorItems } });
  await app.getByRole('button', { name: '确定出库' }).click();
  await expect(popup.getByText('红富士苹果')).toBeVisible();
  await expect(popup.getByText('商品已下架')).toBeVisible();
  await popup.getByRole('button', { name: '移除商品' }).click();
  // The refused goods are listed inside the app's frame, but the question whether to remove them
  // is asked by the outer page. The two apples go, so 3 kinds and 4 pieces become 2 and 2.
  await page.getByRole('dialog').getByText('移除', { exact: true }).click();
  await expect(app.getByText('共 2 种，总数 2')).toBeVisible();

  // The refused request was the first, so both clicks together may add only one.
  await app.getByRole('button', { name: '确定出库' }).dblclick({ delay: 60 });
  await expect.poll(async () => (await counter.sent(CREATE)).length).toBe(2);
});

test('a new list of goods brings categories that could not be read, and the stock of now', async ({
  counter,
  app,
}) => {
  // The callback reads this variable when it runs, so the assignment further down changes the
  // stock in later replies.
  let left = '0';
  await counter.alter(STOCK, ([info]) => void Object.assign(info, { in_sale_stock_str: left }));
  for (const failing of [CATEGORIES, GOODS]) await counter.fail(failing);
  void counter.open('//stock/other_out_order_edit');
  await expect(app.getByText(/^商品分类加载失败/)).toBeVisible();
  await app.getByRole('button', { name: '重试' }).click();
  await expect(app.getByRole('button', { name: '生鲜' })).toBeVisible();

  await find(app, '红富士苹果');
  await expect.poll(() => counter.sent(STOCK)).toHaveLength(2);
  // Once its field says something else, the next choice is for all goods, not only for those that the search has found.
  await app.getByPlaceholder('输入商品名称或条码').fill('ping');
  await expect(app.getByRole('button', { name: '生鲜' })).toBeHidden();
  await app.getByRole('button', { name: '仅可选商品' }).tap();
  await app.getByRole('dialog').getByText('全部商品').tap();
  await expect(app.getByRole('button', { name: '生鲜' })).toBeVisible();
  await expect(tile(app, '海南香蕉')).toBeVisible();
  await app.getByRole('button', { name: '清空' }).tap();
  await expect(app.getByRole('button', { name: '生鲜' })).toBeVisible();
  left = '1.5';
  await find(app, '红富士苹果');
  // The second tap adds only what is left: 1 and then 1.5, not 2.
  for (const _ of [1, 2]) await tile(app, '红富士苹果').click();
  await expect(app.getByText('共 1 种，总数 1.5')).toBeVisible();
});
