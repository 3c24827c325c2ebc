/*
 * Follows a new user from the start panel to a working page in a single test, where each step
 * relies on the pages that the earlier ones left open.
 */
import { expect, test } from './counter';

const SHIFT = 'korvex.retail.trademanager.shiftworkdetail/1.0.0/get';

test('a new user has a working page in front of him after one click, and a double click opens it once', async ({
  page,
  app,
  counter,
}) => {
  const start = page.getByLabel('开始');
  const pages = app.locator('[data-layer=page]');
  await start.getByRole('button').first().click();
  await expect(pages).toHaveCount(2);
  await expect(start).toHaveCount(0);

  await counter.reset();
  await page.getByTitle('//staff/main_handover', { exact: true }).dblclick();
  await expect(app.getByText('营收金额')).toBeVisible();
  // A double click delivers two clicks, so a page opened by both would ask for the shift twice.
  expect(await counter.sent(SHIFT)).toHaveLength(1);

  const scan = page.getByRole('button', { name: '扫码', exact: true });
  await scan.click();
  await expect(page.getByText('当前没有页面接收')).toBeVisible();
  await page.getByRole('navigation').getByText('设备与主程序').click();
  await expect(app.getByRole('heading', { name: '设备与主程序' })).toBeVisible();
  // The same button is pressed once more, now with another page in front, and this time no notice
  // may appear.
  await scan.click();
  await expect(page.getByText('当前没有页面接收')).toHaveCount(0);
  await counter.back();
  await expect(start).toBeVisible();
});
