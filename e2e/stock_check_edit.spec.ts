import type { FrameLocator, Page } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { button, expect, test } from './counter';

const EDITOR = '//stock/check_daily_order_edit';
const CREATE = 'korvex.retail.stock.biz.check.order.save.base/1.0.0';
const [APPLES, CRACKERS, CHOCOLATE] = ['S800001', 'S800020', 'S800021'];

async function openEditor(counter: CounterCalls, app: FrameLocator, isBlindCheck = false) {
  void counter.open(EDITOR, { isBlindCheck, lotSupport: true });
  await expect(app.getByText('请添加商品')).toBeVisible();
}

const lineOf = (app: FrameLocator, skuNo: string) => app.getByRole('listitem').filter({ hasText: skuNo });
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
  for (const name of ['全部 3', '盘平 1', '盘盈 1', '盘亏 1']) await expect(tab(name)).toBeVisible();
  await expect(app.getByText('盘盈零售金额 25.80元，盘亏零售金额 41.70元')).toBeVisible();

  // A line whose count changes stays under the finger until another tab is chosen.
  await tab('盘亏 1').click();
  await expect(lineOf(app, APPLES)).toHaveCount(0);
  await lineOf(app, CRACKERS).getByRole('button', { name: '增加' }).click();
  await expect(amountOf(app, CRACKERS)).toHaveValue('31');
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
  await button(app, '完成盘点').click();
  await dialog.getByRole('button', { name: '确定' }).click();
  await expect(button(app, '完成盘点')).toBeHidden();
  const created = (await counter.sent(CREATE)) as { idempotent_no: string }[];
  expect(created[1]?.idempotent_no).toBe(created[0]?.idempotent_no);
  const flow = async (skuNo: string, change: string) => {
    void counter.open('//stock/stock_flow', { skuNo, name: '', specifications: '' });
    await expect(app.getByText(change, { exact: true }).first()).toBeVisible();
    await counter.back();
  };
  await flow(CHOCOLATE, '+1 块');
  await flow(CRACKERS, '-3 盒');
});
