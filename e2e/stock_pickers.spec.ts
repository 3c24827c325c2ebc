/*
 * Opens a sample page of stock fields and tries the pickers for warehouses, vendors and templates.
 * Before each test the page is opened and its first picker button awaited. The helpers search and
 * scroll inside the open dialog, and the recorded requests show which pages were read or reused.
 */
import type { FrameLocator, Page } from '@playwright/test';
import { expect, test } from './counter';

const WAREHOUSES = 'korvex.retail.purchase.warehouse.query/1.0.0';
const VENDORS = 'korvex.retail.vendor.query.dropdownlist/1.0.0';

const button = (app: FrameLocator, name: string | RegExp) => app.getByRole('button', { name });
const field = (app: FrameLocator) => app.getByRole('dialog').getByRole('textbox');

async function search(app: FrameLocator, text: string) {
  await field(app).fill(text);
  await field(app).press('Enter');
}

async function scrollToEnd(page: Page, app: FrameLocator) {
  await app.getByRole('dialog').getByRole('listitem').nth(2).hover();
  // The short move up makes the move down a real scroll even when the list already stands at its
  // end, as it does after a failed page.
  await page.mouse.wheel(0, -300);
  await page.mouse.wheel(0, 20_000);
}

test.beforeEach(async ({ counter, app }) => {
  void counter.open('//sample/stock');
  await expect(button(app, '发货仓库')).toBeVisible();
});

test('goods go from one warehouse to another, and the server is asked once for both', async ({
  counter,
  app,
}) => {
  const lakeside = button(app, '门店 青禾生活·湖滨店');
  await button(app, '发货仓库').click();
  await lakeside.click();
  await button(app, '收货仓库').click();
  await expect(button(app, '门店 青禾生活·城西店')).toBeVisible();
  // The warehouse chosen as the source is not offered as the destination.
  await expect(lakeside).toHaveCount(0);
  await button(app, '返回').click();
  await button(app, '发货仓库').click();
  await expect(lakeside).toHaveAttribute('aria-pressed', 'true');
  expect(await counter.sent(WAREHOUSES)).toHaveLength(1);
});

test('a long list comes page by page, and shows what was searched for last', async ({
  page,
  counter,
  app,
}) => {
  await button(app, '发货仓库').click();
  // aria-setsize holds the length of the whole list, so 100 growing to 130 shows a new page even
  // if few rows are rendered.
  const listOf = (count: number) => app.locator(`[aria-setsize="${count}"]`).first();
  await expect(listOf(100)).toBeVisible();
  await counter.refuse(WAREHOUSES, { code: 500, message: '系统繁忙' });
  await scrollToEnd(page, app);
  await expect(app.getByText('系统繁忙')).toBeVisible();
  await expect(listOf(100)).toBeAttached();
  await scrollToEnd(page, app);
  await expect(listOf(130)).toBeAttached();
  const pages = (await counter.sent(WAREHOUSES)).map((params) => (params as { page_no: number }).page_no);
  // Page 2 appears twice because it was refused once and asked for again.
  expect(pages).toEqual([1, 2, 2]);

  await counter.delay(WAREHOUSES, 800);
  await search(app, '宁波');
  await search(app, '温州');
  await expect(button(app, /温州/).first()).toBeVisible();
  // Waiting 900 outlasts the delay of 800, so a late answer to the first search would have arrived
  // and replaced the newer result.
  await new Promise((resolve) => setTimeout(resolve, 900));
  await expect(button(app, /宁波/)).toHaveCount(0);
});

test('a franchise store is refused at cost price, and the list stays', async ({ app }) => {
  await app.getByRole('switch', { name: '按成本价调拨' }).click();
  await button(app, '收货仓库').click();
  await button(app, /南山店/).click();
  await expect(app.getByText('加盟门店暂不支持成本价调拨', { exact: true })).toBeVisible();
  await expect(field(app)).toBeVisible();
});

test('a vendor is found by his phone number, and a template by its own', async ({ page, counter, app }) => {
  await button(app, '供应商').click();
  // Pages of 20 entries, the last with 5: 20, 40, 45.
  for (const count of [20, 40, 45]) {
    await expect(app.locator(`[aria-setsize="${count}"]`).first()).toBeAttached();
    await scrollToEnd(page, app);
  }
  await expect(app.getByText('没有更多内容了')).toBeVisible();
  // Takes the fourth vendor from the second reply, one that the first page did not hold. Replies
  // are recorded as JSON text and need parsing.
  const [, onPage2] = (await counter.calls('qel_net_plugin'))
    .filter(({ args }) => (args as { path: string }).path === VENDORS)
    .map(({ reply }) => JSON.parse(String(reply)).result.items?.[3]);
  await search(app, onPage2.phone);
  await button(app, onPage2.name).click();
  await expect(button(app, `供应商 ${onPage2.name}`)).toBeVisible();

  await button(app, '要货模板 补货').click();
  await expect(button(app, '周末补货')).toHaveAttribute('aria-pressed', 'true');
});
