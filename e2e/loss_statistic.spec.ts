/*
 * Opens the loss statistics before each test and checks which days and which goods the report is
 * asked for. The requests add up within a test, so their number tells which step sent one.
 */
import type { FrameLocator } from '@playwright/test';
import { expect, lastSent, test } from './counter';

const REPORT = 'korvex.retail.stock.lossout.report.search.submit/1.0.0';

const button = (app: FrameLocator, name: string | RegExp) => app.getByRole('button', { name });

test.beforeEach(async ({ counter, app }) => {
  void counter.open('//stock/loss_statistic');
  await expect(app.getByText('报损统计')).toBeVisible();
});

test('losses of 30 days open on the last 14, and a tap tells the rate of a day', async ({ app }) => {
  await app.getByRole('radio', { name: '近30天' }).click();
  const days = app.getByRole('button', { name: /^\d\d-\d\d .*%$/ });
  await expect(days).toHaveCount(30);
  await expect(days.last()).toBeInViewport();
  // With 30 days the last 14 are those at 16 to 29, so 15 is the nearest one that has to be out of
  // sight.
  await expect(days.nth(15)).not.toBeInViewport();
  const told = app.locator('output');
  await days.nth(20).click();
  const date = (await days.nth(20).textContent()) ?? '';
  await expect(told).toContainText(date);
  await days.first().scrollIntoViewIfNeeded();
  await expect(told).toBeHidden();
});

test('own days are asked for once they are confirmed, for the goods that were scanned meanwhile', async ({
  counter,
  app,
}) => {
  await expect(app.getByText('报损商品种类')).toBeVisible();
  await app.getByRole('radio', { name: '自定义' }).click();
  await app.getByRole('button', { name: /至/ }).click();
  await expect(button(app, '确定')).toBeVisible();
  // The one request is from the opening of the page: neither 自定义 nor the open picker sends
  // another. The scan makes it two, the confirmed days three, and the third still carries the
  // scanned code.
  expect(await counter.sent(REPORT)).toHaveLength(1);
  await counter.scan('6901234567890');
  await expect.poll(() => counter.sent(REPORT)).toHaveLength(2);
  await button(app, '确定').click();
  await expect.poll(() => counter.sent(REPORT)).toHaveLength(3);
  await lastSent(counter, REPORT).toMatchObject({ sku_no: '6901234567890' });
});

test('a code that is scanned while the page opens is cut, too', async ({ counter, app }) => {
  // Leaves the page from `beforeEach`, because the setting and its delay have to be there before
  // the page opens. With 8, the 13 digits are cut to 69012345, even if the scan comes before the
  // setting.
  await counter.back();
  await counter.set('barcodeSubstringIndex', 8);
  await counter.delay('retail_account_channel/getBarcodeSubstringIndex', 500);
  void counter.open('//stock/loss_statistic');
  await expect(app.getByText('报损统计')).toBeVisible();
  await counter.scan('6901234567890');
  await expect(app.getByPlaceholder('请输入商品名称/条码')).toHaveValue('69012345');
  await lastSent(counter, REPORT).toMatchObject({ sku_no: '69012345' });
});
