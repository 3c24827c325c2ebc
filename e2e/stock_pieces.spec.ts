/*
 * Enters serial numbers by scan and by hand in an editor opened from a sample page, and checks
 * that the scans do not reach the page below.
 */
import type { FrameLocator } from '@playwright/test';
import { expect, test } from './counter';

const CHECK = 'korvex.retail.stock.biz.stocklot.api/1.0.0/check';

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

  // SN-1 goes and is typed anew with a trailing space. It ends up behind SN-3, without the space.
  await button(app, '删除').first().click();
  await field.fill('SN-1 ');
  await button(app, '添加').click();
  await expect(app.getByText('请添加唯一码')).toBeVisible();

  // Confirming while the checks of two scans are still delayed must lose neither number nor their
  // order.
  await counter.delay(CHECK, 1000);
  await counter.scan('SN-4');
  await counter.scan('SN-5');
  await button(app, '确定').click();
  await expect(button(app, '唯一码 SN-2、SN-3、SN-1、SN-4、SN-5')).toBeVisible();
  await expect(section(app, '扫码')).toContainText('还没有扫码');
});
