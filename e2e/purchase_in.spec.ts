/*
 * Follows purchase orders from choosing a vendor or a purchase order, through counting the goods,
 * to the finished entry in the list. The tests work the pages through the app frame and then
 * compare the requests that counter has recorded with what was entered. Settings and rights are
 * switched with counter.set before the step that depends on them. Several tests build on their own
 * earlier steps, such as a draft saved first and edited later, so their order matters.
 */
import type { FrameLocator } from '@playwright/test';
import { afterDoubleTap, answer, button, expect, test } from './counter';
import { search } from './fields';
import { choose, find, popup, rows, showOrders, tile } from './orders';

const LIST = 'korvex.retail.product.search.order.api/1.0.0/search';
const CREATE = 'korvex.retail.stock.create.syncpurchasein/1.0.0';
const UPDATE = 'korvex.retail.stock.update.syncpurchasein/1.0.0';
const BEGIN = 'korvex.retail.stock.create.receivingorder/1.0.0';
const UPLOAD = 'korvex.retail.stock.create.receivingitems/1.0.0';
const ERROR_SOUND = 'retail_scanner_channel/playVoiceError';

const MAIN = '//stock/purchase_enter_main';
const EDIT = '//stock/purchase_in_order_edit';

/** Searches in a list to choose from, and takes a row. */
async function pick(app: FrameLocator, placeholder: string, word: string, row: string) {
  await search(app, word, placeholder);
  await popup(app).getByText(row).click();
}

const chooseVendor = async (app: FrameLocator) => {
  // The name matches as a substring, so a filter button named 全部供应商 would match too. Taking the
  // last match avoids an ambiguous click.
  await app.getByRole('button', { name: '供应商' }).last().click();
  await pick(app, '输入供应商名称', '东湖果业', '东湖果业有限公司');
};

test('what a vendor delivers comes in by the box, and its price is offered the next time', async ({
  page,
  counter,
  app,
}) => {
  void counter.open(MAIN, {});
  await button(app, '下一步').click();
  await expect(app.getByText('请选择供应商').last()).toBeVisible();
  await chooseVendor(app);
  await button(app, '下一步').click();

  await find(app, '矿泉水');
  await tile(app, '矿泉水').click();
  // A second tap on the same tile raises the quantity instead of adding a line: 1 kind, quantity
  // 2, at 0.95 each makes 1.90.
  await tile(app, '矿泉水').click();
  await expect(app.getByText('共 1 种，总数 2，合计 1.90 元')).toBeVisible();
  await button(app, '瓶').click();
  // A box holds 24 bottles, so changing the unit keeps the quantity 2 but turns it into 48
  // bottles. The price follows the unit: 0.95 × 24 = 22.8 a box, and two boxes cost 45.6.
  await popup(app).getByText('箱', { exact: true }).click();
  await expect(app.getByText('2箱=48瓶')).toBeVisible();
  await expect(button(app, '22.8')).toBeVisible();
  await expect(app.getByText('45.6 元')).toBeVisible();

  await find(app, '棉袜');
  await tile(app, '棉袜').click();
  const more = popup(app).getByRole('button', { name: '增加' });
  // The entries are [0, 3] and [1, 2], so the first variant is raised three times and the second
  // twice. These 5 pieces and the 2 boxes make the total quantity of 7.
  for (const [kind, times] of [3, 2].entries())
    for (let time = 0; time < times; time++) await more.nth(kind).click();
  await button(app, '5.94').first().click();
  // Deleting twice turns 5.94 into "5.", and the 5 then makes 5.5. Only the first variant changes:
  // 3 × 5.5 + 2 × 5.94 = 28.38, and with the water at 45.6 the total is 73.98.
  for (const key of ['删除', '删除', '5']) await button(app, key).click();
  await page.keyboard.press('Escape');
  await button(app, '确定').click();
  await expect(app.getByText('共 3 种，总数 7，合计 73.98 元')).toBeVisible();
  await button(app, '确定入库').dblclick({ delay: 120 });
  await expect(rows(app).first()).toContainText('东湖果业有限公司');
  // Two quick clicks on the confirm button must create one order, or the goods would come in
  // twice.
  expect(await counter.sent(CREATE)).toHaveLength(1);

  await button(app, '新建采购入库单').click();
  await chooseVendor(app);
  await button(app, '下一步').click();
  await find(app, '矿泉水');
  await expect(tile(app, '矿泉水')).toContainText('336 瓶');
  await find(app, '棉袜');
  await tile(app, '棉袜').click();
  // The changed price comes back for the one variant it was entered for. A count of 2 would mean
  // that it had spread to the other.
  await expect(button(app, '5.5')).toHaveCount(1);
});

test('a clerk scans what cannot be counted here, and says when the bread was made', async ({
  counter,
  app,
}) => {
  void counter.open(EDIT);
  await expect(app.getByText('请添加商品')).toBeVisible();
  await counter.scan('6907120000122');
  await expect(app.getByText('暂不支持批号商品').last()).toBeVisible();
  // The scanned good still gets a line, but with quantity 0, and the error sound is played once.
  // The line stays in the way until it is removed below.
  await expect(app.getByText('共 1 种，总数 0，')).toBeVisible();
  expect(await counter.sent(ERROR_SOUND)).toHaveLength(1);
  await find(app, '现烤吐司');
  await tile(app, '现烤吐司').click();

  await button(app, '确定入库').click();
  // The two goods are the scanned one, which needs a batch number, and the bread, which has no
  // production date. Removing the first leaves the bread to be put right.
  await expect(popup(app)).toContainText('以下 2 个商品存在异常');
  await expect(popup(app).getByText('生产日期不能为空').first()).toBeVisible();
  await popup(app).getByRole('button', { name: '移除', exact: true }).first().click();
  await button(app, '请选择日期').click();
  // Closing the calendar without tapping a day keeps the day it offers, which the request below
  // expects to be today.
  await popup(app).press('Escape');
  await button(app, '更新').click();
  await button(app, '确定入库').click();
  await expect(app.getByText('新建采购入库单')).toBeHidden();
  // The Swedish locale writes a date as year-month-day in local time. toISOString would give the
  // UTC day, which differs from the local one for some hours.
  const today = new Date().toLocaleDateString('sv');
  expect(await counter.sent(CREATE)).toMatchObject([{ items: [{ produce_date_str: today }] }]);
});

test('a purchase order of 120 kinds comes in at once, with its photo', async ({ page, counter, app }) => {
  await counter.set('purchaseInIfRelated', true);
  void counter.open(MAIN, {});
  await app.getByRole('button', { name: '关联采购订单' }).click();
  // The search goes by a good, while the row taken is the purchase order that contains it.
  await pick(app, '输入商品名称或条码', '银色中性笔', 'CG0004');
  await app.getByRole('button', { name: '添加图片' }).click();
  await page.getByRole('button', { name: '送货单', exact: true }).click();
  await page.getByRole('button', { name: '完成' }).click();
  await expect(button(app, '图片 1')).toBeVisible();
  await button(app, '下一步').click();
  await expect(app.getByText('共 120 种，')).toBeVisible();
  // An order made from a purchase order has its lines from there, so the field for adding goods is
  // missing.
  await expect(app.getByPlaceholder('输入商品名称或条码')).toBeHidden();
  await expect(app.getByText('7.7 元', { exact: true })).toBeVisible();

  await button(app, '确定入库').click();
  // One of the 120 goods is being counted in a stocktaking and blocks the whole order. With it
  // removed, the remaining 119 go through.
  await expect(popup(app)).toContainText('商品盘点中，不可出入库');
  await button(app, '移除商品').click();
  await answer(page, '移除');
  await expect(app.getByText('共 119 种，')).toBeVisible();
  await button(app, '确定入库').click();
  await expect(rows(app).first()).toContainText('共 119 种');
  const parts = (await counter.sent(UPLOAD)) as { items: unknown[] }[];
  // The lines travel in parts of at most 50, so 119 become 50, 50 and 19. The last three requests
  // are taken because the refused attempt may have sent parts as well.
  expect(parts.slice(-3).map(({ items }) => items.length)).toEqual([50, 50, 19]);
  expect((await counter.sent(BEGIN)).at(-1)).toMatchObject({ attachment_photos: [expect.any(String)] });

  await button(app, '新建采购入库单').click();
  await app.getByRole('button', { name: '关联采购订单' }).click();
  // Seeing CG0003 first proves that the list has loaded. Without it, the check that CG0004 is gone
  // would pass on an empty list.
  await expect(popup(app).getByText('CG0003')).toBeVisible();
  await expect(popup(app).getByText('CG0004')).toBeHidden();
});

test('a draft is gone on with, or voided', async ({ page, counter, app }) => {
  await counter.set('purchaseInIfRelated', true);
  void counter.open(MAIN, {});
  const begin = async (choice: string) => {
    await app.getByRole('button', { name: '关联采购订单' }).click();
    await button(app, 'CG0001').click();
    await answer(page, choice);
    await expect(app.getByRole('button', { name: '关联采购订单' })).toContainText('CG0001');
  };
  await begin('继续入库');
  await app.getByRole('textbox', { name: '备注' }).fill('第二车');
  await afterDoubleTap();
  // Choosing the same draft a second time must not wipe the remark typed in between, which is
  // looked for on the next page.
  await begin('继续入库');
  await button(app, '下一步').click();
  await expect(app.getByText('共 1 种，总数 2，合计')).toBeVisible();
  await expect(app.getByText('备注：第二车')).toBeVisible();
  await button(app, '返回').click();
  await button(app, '确定').click();

  await button(app, '新建采购入库单').click();
  // Until the server has answered, nothing else can be opened.
  const isCovered = () => expect(app.getByRole('alertdialog', { name: '加载中' })).toBeVisible();
  await counter.alter('korvex.retail.stock.update.order.close.or.refuse/1.0.0', isCovered);
  await begin('作废重做');
  // The list behind no longer offers the draft, whether the new order is saved or not.
  await expect(app.getByText('已作废').first()).toBeAttached();
  await button(app, '下一步').click();
  // Voiding starts again from the full purchase order, 3 kinds and 18 pieces, where the draft had
  // 1 kind and 2 pieces.
  await expect(app.getByText('共 3 种，总数 18，合计')).toBeVisible();
  await expect(app.getByText('红富士苹果')).toBeVisible();
  // Another purchase order brings its own lines.
  await button(app, '修改单据信息').click();
  await app.getByRole('button', { name: '关联采购订单' }).click();
  await popup(app).getByText('CG0006').click();
  await button(app, '完成').click();
  await expect(app.getByText('阳光玫瑰葡萄')).toBeVisible();
  await expect(app.getByText('红富士苹果')).toBeHidden();
  await button(app, '保存草稿').click();
  await expect(rows(app).first()).toContainText('待提交');
  await expect(rows(app).nth(1)).toContainText('已作废');
});

test('who may not see prices changes a quantity, and the price stays', async ({ counter, app }) => {
  await counter.set('purchaseInCheck', true);
  void counter.open(MAIN, {});
  await chooseVendor(app);
  await button(app, '下一步').click();
  await find(app, '海南香蕉');
  await tile(app, '海南香蕉').click();
  await button(app, '保存草稿').click();
  await expect(rows(app).first()).toContainText('东湖果业有限公司');

  // The draft was saved with its price while the right was there. From here on the same order is
  // edited by somebody who sees asterisks.
  await counter.set('purchasePriceRight', false);
  await button(app, '新建采购入库单').click();
  // Without the right a new order is refused, but an existing draft can still be edited with its
  // prices masked.
  await expect(app.getByText('缺少采购价数据权限，请联系管理员开通').last()).toBeVisible();
  await button(app, '编辑').click();
  await expect(app.getByText('共 1 种，总数 1，合计 *** 元')).toBeVisible();
  await expect(app.getByText('***', { exact: true })).toBeVisible();
  await expect(app.getByText('*** 元', { exact: true })).toBeVisible();
  await button(app, '增加').click();
  // Another remark leaves the lines as they are.
  await button(app, '修改单据信息').click();
  await app.getByRole('textbox', { name: '备注' }).fill('急');
  await button(app, '完成').click();
  await expect(app.getByText('备注：急')).toBeVisible();
  await button(app, '提交审核').click();
  await expect(rows(app).first()).toContainText('待审核');
  expect(await counter.sent(UPDATE)).toMatchObject([{ remark: '急', items: [{ stock_num_str: '2' }] }]);

  await counter.set('purchasePriceRight', true);
  await choose(app, '全部状态', '待审核');
  // The quantity went from 1 to 2 under masked prices. A total of 8.40 shows that the price of
  // 4.20 was kept and not overwritten by the mask.
  await expect(app.getByText('总计 8.40元')).toBeVisible();
  await button(app, '审核通过').click();
  await expect(rows(app).first()).toContainText('已入库');
});

test('the list shows the orders of one vendor, or of all', async ({ counter, app }) => {
  await showOrders(counter, app, MAIN);
  await button(app, '全部供应商').click();
  await popup(app).getByText('绿源果业有限公司').click();
  await expect(app.getByText('暂无采购入库单')).toBeVisible();
  await button(app, '绿源果业有限公司').click();
  await popup(app).getByText('全部供应商').click();
  await expect(rows(app)).toHaveCount(1);
  await choose(app, '全部状态', '已入库');
  await expect(app.getByText('暂无采购入库单')).toBeVisible();
  // The four requests stand in the order of the steps above: the first list, one vendor, all
  // vendors, one status.
  const [first, ofOne, ofAll, finished] = await counter.sent(LIST);
  expect(ofOne).toEqual({ ...(first as object), vendor_id: 52001 });
  // Going back to all vendors has to drop the vendor from the request again, so it equals the
  // first one. The status request after it must not carry the vendor either.
  expect(ofAll).toEqual(first);
  expect(finished).toEqual({ ...(first as object), status: '[0]' });
});
