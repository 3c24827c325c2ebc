/*
 * Runs stock checks from the first scan to the finished check, and compares the counts on the page
 * with the books, the requests and the stock flow. openEditor starts a check, and lineOf, amountOf
 * and count work on a single line by its goods number. The tests cover confirming after a lost
 * answer, scans while something else has the caret, drafts that are opened again, blind checks and
 * templates with goods that are refused. A scan puts 1 into a new line, and many of the expected
 * totals build on that.
 */
import type { FrameLocator, Page } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { answer, button, expect, lastSent, test } from './counter';
import { rows, tile } from './orders';

const EDITOR = '//stock/check_daily_order_edit';
const CREATE = 'korvex.retail.stock.biz.check.order.save.base/1.0.0';
const UPLOAD = 'korvex.retail.stock.check.add.orderitemsubmit/1.0.0';
/**
 * The ends are padded to two digits, so 1 becomes S800001 and 12 becomes S800012.
 */
const [APPLES, MILK, WATER, CRACKERS, CHOCOLATE, HEADPHONES] = [1, 12, 15, 20, 21, 26].map(
  (end) => `S8000${String(end).padStart(2, '0')}`,
) as [string, string, string, string, string, string];

async function openEditor(counter: CounterCalls, app: FrameLocator, isBlindCheck = false) {
  void counter.open(EDITOR, { isBlindCheck, lotSupport: true });
  await expect(app.getByText('请添加商品')).toBeVisible();
}

const lineOf = (app: FrameLocator, skuNo: string) => app.getByRole('listitem').filter({ hasText: skuNo });
/**
 * A line with several lots has several amounts, and this is the first of them. includeHidden finds
 * it even while something open hides the list from the accessibility tree.
 */
const amountOf = (app: FrameLocator, skuNo: string) =>
  lineOf(app, skuNo).getByRole('textbox', { name: '数量', includeHidden: true }).first();

/** Types a count on the keypad, in place of the 1 of a scan. */
async function count(page: Page, app: FrameLocator, skuNo: string, units: string) {
  await amountOf(app, skuNo).click();
  for (const key of ['删除', ...units]) await button(app, key).click();
  await page.keyboard.press('Enter');
}

test('what was counted is confirmed, and the stock follows', async ({ page, counter, app }) => {
  await openEditor(counter, app);
  for (const skuNo of [CHOCOLATE, CRACKERS, APPLES]) await counter.scan(skuNo);
  await count(page, app, CHOCOLATE, '22');
  await count(page, app, CRACKERS, '30');
  await count(page, app, APPLES, '42.5');
  const tab = (name: string) => app.getByRole('radio', { name, exact: true });
  // Counted are 22, 30 and 42.5. The chocolate is one over and the crackers three short, as the
  // flow confirms at the end, and the apples agree with the books: one line for each tab.
  for (const name of ['全部 3', '盘平 1', '盘盈 1', '盘亏 1']) await expect(tab(name)).toBeVisible();
  await expect(app.getByText('盘盈零售金额 25.80元，盘亏零售金额 41.70元')).toBeVisible();

  // A line whose count changes stays under the finger until another tab is chosen.
  await tab('盘亏 1').click();
  await expect(lineOf(app, APPLES)).toHaveCount(0);
  await lineOf(app, CRACKERS).getByRole('button', { name: '增加' }).click();
  await expect(amountOf(app, CRACKERS)).toHaveValue('31');
  // Back to 30, since the sums in the dialog, 22 + 30 + 42.5 = 94.5, rest on it.
  await lineOf(app, CRACKERS).getByRole('button', { name: '减少' }).click();

  await counter.lose(CREATE);
  await button(app, '完成盘点').click();
  const dialog = app.getByRole('alertdialog');
  for (const text of ['3种', '94.5', '盘盈数量：1', '盘亏数量：3', '盘平数量：42.5'])
    await expect(dialog).toContainText(text);
  // Not into what is being confirmed.
  await counter.scan(APPLES);
  await dialog.getByRole('button', { name: '确定' }).click();
  await expect(app.getByText('网络')).toBeVisible();
  // Still 94.5, so the apple scanned while the dialog was open has not been counted.
  await expect(app.getByText('总数 94.5')).toBeVisible();
  await button(app, '完成盘点').click();
  await dialog.getByRole('button', { name: '确定' }).click();
  await expect(button(app, '完成盘点')).toBeHidden();
  await expect.poll(() => counter.sent(CREATE)).toHaveLength(2);
  const created = (await counter.sent(CREATE)) as { idempotent_no: string }[];
  // The answer to the first attempt was lost, so the clerk cannot know whether the check was
  // saved. With the same number the server can recognise the second attempt as a repeat.
  expect(created[1]?.idempotent_no).toBe(created[0]?.idempotent_no);
  const flow = async (skuNo: string, change: string) => {
    void counter.open('//stock/stock_flow', { skuNo, name: '', specifications: '' });
    await expect(app.getByText(change, { exact: true }).first()).toBeVisible();
    await counter.back();
  };
  await flow(CHOCOLATE, '+1 块');
  await flow(CRACKERS, '-3 盒');
});

test('a scan counts wherever the caret is, but for the search', async ({ page, counter, app }) => {
  await openEditor(counter, app);
  await tile(app, '红富士苹果').click();
  await amountOf(app, APPLES).click();
  await button(app, '2').click();
  await counter.scan(CHOCOLATE);
  await expect(app.getByText('盘点商品共 2 种')).toBeVisible();
  await page.keyboard.press('Enter');
  // The 2 goes behind the 1 of the tile and makes 12. The scan in between opened its own line and
  // left the typing alone.
  await expect(amountOf(app, APPLES)).toHaveValue('12');
  await expect(app.getByRole('listitem').filter({ hasText: 'S8000' }).first()).toContainText(CHOCOLATE);

  const search = app.getByPlaceholder('输入商品名称或条码(支持条码后4位)');
  await search.click();
  await counter.scan(CRACKERS);
  // With the caret in the search box the code is text to look for. It finds the tile and adds no
  // line.
  await expect(search).toHaveValue(CRACKERS);
  await expect(tile(app, '海盐苏打饼干')).toBeVisible();
  await expect(tile(app, '红富士苹果')).toBeHidden();
  await expect(lineOf(app, CRACKERS)).toHaveCount(0);

  // Cleared is not none.
  await amountOf(app, CHOCOLATE).click();
  await button(app, '删除').click();
  await page.keyboard.press('Enter');
  for (const name of ['保存草稿', '完成盘点']) {
    await button(app, name).click();
    const popup = app.getByRole('dialog');
    await expect(popup.getByText('请输入数量')).toBeVisible();
    await popup.getByRole('button', { name: '关闭' }).click();
  }
  await button(app, '完成盘点').click();
  await app.getByRole('dialog').getByRole('button', { name: '增加' }).click();
  await app.getByRole('dialog').getByRole('button', { name: '更新' }).click();
  // From an empty count 增加 goes to 0 and not to 1, and a count of 0 is accepted where an empty one
  // was refused twice.
  await expect(amountOf(app, CHOCOLATE)).toHaveValue('0');
  expect(await counter.sent(CREATE)).toHaveLength(0);
});

test('lots, boxes and serial numbers are there when the check is opened again', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//stock/check_order_display', {});
  await expect(app.getByText('请添加商品')).toBeVisible();
  await tile(app, '鲜牛奶').click();
  for (const lot of [/NN2401/, /NN2402/]) await button(app, lot).click();
  await button(app, '确定').click();
  const lots = lineOf(app, MILK).getByRole('textbox', { name: '数量', includeHidden: true });
  // The position in the list picks the lot: 3 goes into the first and 4 into the second. Removing
  // the last one takes the 4 away again and leaves 3.
  for (const [at, units] of ['3', '4'].entries()) {
    await lots.nth(at).click();
    await button(app, units).click();
    await page.keyboard.press('Enter');
  }
  await expect(app.getByText('总数 7.0')).toBeVisible();
  await lineOf(app, MILK).getByRole('button', { name: '移除' }).last().click();
  await expect(app.getByText('总数 3.0')).toBeVisible();

  // Without a number nothing was counted.
  await tile(app, '矿泉水').click();
  await button(app, '关闭').click();
  await expect(lineOf(app, WATER)).toHaveCount(0);
  await tile(app, '矿泉水').click();
  await button(app, '5').click();
  await app.getByRole('textbox', { name: '箱' }).click();
  await button(app, '2').click();
  // A bottle that is scanned meanwhile comes on top.
  await counter.scan(WATER);
  await button(app, '确定').click();
  // 5 bottles, 2 boxes and the one scanned meanwhile make 54, so a box holds 24 here: 5 + 48 + 1.
  await expect(amountOf(app, WATER)).toHaveValue('54');
  for (const _ of [1, 2]) await counter.scan('EJ2401');
  await expect(app.getByText('唯一码已存在，无需重复添加')).toBeVisible();
  // 3 of the milk, 54 of the water and 1 pair of headphones are 58. The second scan of the same
  // serial number adds nothing.
  await expect(app.getByText('盘点商品共 3 种，总数 58.0')).toBeVisible();

  await button(app, '保存草稿').click();
  await expect(rows(app).first()).toContainText('共 3 种，总数 58');
  await button(app, '编辑').click();
  await expect(app.getByText('盘点商品共 3 种，总数 58.0')).toBeVisible();
  await expect(lineOf(app, MILK)).toContainText('NN2401');
  await expect(lineOf(app, HEADPHONES)).toContainText('选择唯一码');
  await button(app, '保存草稿').click();
  await expect(button(app, '保存草稿')).toBeHidden();
  // Nothing was changed after the draft was opened, so the second save has no lines to upload and
  // does not create the check anew.
  await lastSent(counter, UPLOAD).toMatchObject({ items: [], for_create: false });
});

test('a blind check tells nothing of the books', async ({ counter, app }) => {
  await openEditor(counter, app, true);
  await expect(tile(app, '红富士苹果')).toContainText('库存：*** 千克');
  await tile(app, '红富士苹果').click();
  await expect(app.getByText('盘点商品共 1 种，总数 1.0', { exact: true })).toBeVisible();
  await tile(app, '鲜牛奶').click();
  await expect(button(app, 'NN2401')).toBeVisible();
  await button(app, 'NN2401').click();
  await button(app, '确定').click();
  await lineOf(app, MILK).getByRole('button', { name: '增加' }).click();
  await counter.scan('EJ2401');
  await expect(button(app, '录入唯一码')).toBeVisible();
  await expect(app.getByRole('radio')).toHaveCount(0);
  await expect(app.getByText('账面库存')).toHaveCount(0);
  await button(app, '完成盘点').click();
  const dialog = app.getByRole('alertdialog');
  // Apples, milk and headphones have 1 each. The dialog may give this sum but no shortage, which
  // would let the clerk work out the books.
  await expect(dialog).toContainText('实盘数量：3');
  await expect(dialog).not.toContainText('盘亏');
});

test('a template brings all goods of the shop, and what the server refuses is taken out', async ({
  page,
  counter,
  app,
}) => {
  await openEditor(counter, app);
  await counter.scan(APPLES);
  await counter.fail('korvex.retail.stockcheck.search.template/1.0.0');
  await button(app, '盘点模板').click();
  await expect(button(app, '重试')).toBeVisible();
  await button(app, '确定').click();
  await app.getByRole('button', { name: /全店盘点/ }).click();
  await button(app, '确定').click();
  await expect(app.getByText('将会清空该盘点单中的所有商品及实盘数据')).toBeVisible();
  await button(app, '确认').click();
  await expect(app.getByText('盘点模板：全店盘点')).toBeVisible();
  const total = await app.getByText(/盘点商品共 \d{3} 种，总数 0\.0/).innerText();
  // The first run of digits is the number of kinds. Number turns the match, an array with one
  // string, into that number. In this test the name hides the function count above.
  const count = Number(/\d+/.exec(total));

  await button(app, '保存草稿').click();
  const popup = app.getByText('个商品存在异常');
  await expect(popup).toContainText('以下 2 个');
  // Both goods lack a lot. first() is looked up again in each turn, so it finds the second one
  // after the first has its lot and no longer asks.
  for (const lot of [/NN2401/, /SN2401/]) {
    await app.getByRole('button', { name: '请选择批号' }).first().click();
    await button(app, lot).click();
    await button(app, '确定').click();
  }
  await button(app, '更新').click();
  await expect(popup).toBeHidden();
  await button(app, '保存草稿').click();
  await expect(app.getByText('荧光黄中性笔')).toBeVisible();
  const parts = (await counter.sent(UPLOAD)) as { items: unknown[] }[];
  // Lines are uploaded in parts of 50 with the rest in the last one, so the figures here hold for
  // 151 to 200 goods.
  expect(parts.map(({ items }) => items.length)).toEqual([50, 50, 50, count - 150]);
  await button(app, '移除商品').click();
  await answer(page, '移除');
  // Two goods were refused and taken out, and the rest of the template stays.
  await expect(app.getByText(`盘点商品共 ${count - 2} 种`)).toBeVisible();
  // The server has the check now, and its time.
  await button(app, '修改单据信息').click();
  await expect(app.getByRole('button', { name: '盘点开始时间' })).toBeDisabled();
  await button(app, '继续盘点').click();
  await button(app, '保存草稿').click();
  await expect(button(app, '保存草稿')).toBeHidden();
  // However often the draft was saved, the check is created once.
  await expect.poll(() => counter.sent(CREATE)).toHaveLength(1);
});
