import type { FrameLocator } from '@playwright/test';
import { expect, test } from './counter';

const CHECK = 'korvex.retail.stock.biz.stocklot.api/1.0.0/check';
const REPORT = 'korvex.retail.stock.lossout.report.search.submit/1.0.0';

const button = (app: FrameLocator, name: string | RegExp) => app.getByRole('button', { name });
const section = (app: FrameLocator, name: string) => app.getByRole('region', { name });

test.beforeEach(async ({ counter, app }) => {
  void counter.open('//sample/stock');
  await expect(button(app, /唯一码/)).toBeVisible();
});

test('serial numbers are scanned and typed, and the page below hears nothing of them', async ({
  counter,
  app,
}) => {
  await button(app, '唯一码 SN-1、SN-2').click();
  const field = app.getByPlaceholder('请输入唯一码');
  await expect(field).toBeFocused();
  await counter.scan('SN-3');
  await expect(app.getByText('已录入 3 个唯一码')).toBeVisible();

  await field.fill('SN-9');
  await button(app, '添加').click();
  await expect(app.getByText('与入库单中其他商品已添加的唯一码重复，请修改')).toBeVisible();
  await expect(field).toHaveValue('SN-9');

  await button(app, '删除').first().click();
  await field.fill('SN-1 ');
  await button(app, '添加').click();
  await expect(app.getByText('请添加唯一码')).toBeVisible();

  await counter.delay(CHECK, 1000);
  await counter.scan('SN-4');
  await counter.scan('SN-5');
  await button(app, '确定').click();
  await expect(button(app, '唯一码 SN-2、SN-3、SN-1、SN-4、SN-5')).toBeVisible();
  await expect(section(app, '扫码')).toContainText('还没有扫码');
});

test('losses of 30 days open on the last 14, and a tap tells the rate of a day', async ({ app }) => {
  const losses = section(app, '报损');
  await losses.getByRole('radio', { name: '近30天' }).click();
  const days = losses.getByRole('button', { name: /^\d\d-\d\d .*%$/ });
  await expect(days).toHaveCount(30);
  await expect(days.last()).toBeInViewport();
  await expect(days.nth(15)).not.toBeInViewport();
  const told = losses.locator('output');
  await days.nth(20).click();
  const date = (await days.nth(20).textContent()) ?? '';
  await expect(told).toContainText(date);
  await days.first().scrollIntoViewIfNeeded();
  await expect(told).toBeHidden();
});

test('own days are asked for once they are confirmed', async ({ counter, app }) => {
  const losses = section(app, '报损');
  await expect(losses.getByText('报损商品种类')).toBeVisible();
  await losses.getByRole('radio', { name: '自定义' }).click();
  await losses.getByRole('button', { name: /至/ }).click();
  await expect(button(app, '确定')).toBeVisible();
  expect(await counter.sent(REPORT)).toHaveLength(1);
  await button(app, '确定').click();
  await expect.poll(() => counter.sent(REPORT)).toHaveLength(2);
});

test('a code that is scanned while the page opens is cut, too', async ({ counter, app }) => {
  await counter.back();
  await counter.set('barcodeSubstringIndex', 8);
  await counter.delay('retail_account_channel/getBarcodeSubstringIndex', 500);
  void counter.open('//sample/stock');
  await expect(section(app, '报损')).toBeVisible();
  await counter.scan('6901234567890');
  await expect(app.getByPlaceholder('请输入商品名称/条码')).toHaveValue('69012345');
  await expect.poll(async () => (await counter.sent(REPORT)).at(-1)).toMatchObject({ sku_no: '69012345' });
});
