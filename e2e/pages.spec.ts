/*
 * These tests check how pages are stacked: one opens another, waits for its result, and is found
 * again with its text and scroll position. The stack holds our own pages as well as those of the
 * host, and the address names the page on top so that a reload can open it again.
 */
import { afterDoubleTap, expect, test } from './counter';

test('a page opens another, gets its result, and finds itself as it was', async ({ counter, app }) => {
  // Kept without awaiting, since it settles only when the shelf closes; it gives null after a
  // plain way back.
  const closed = counter.open('//sample/shelf');
  await app.getByLabel('备注').fill('写到一半');
  await app.getByText('第 60 层').scrollIntoViewIfNeeded();
  // A real click would scroll the button into view first, and so lose the position that is checked
  // below.
  await app.getByRole('button', { name: '打开商品', exact: true }).dispatchEvent('click');
  await expect(app.getByRole('heading')).toHaveText('商品：茶');
  await app.getByRole('button', { name: '选择' }).click();

  await expect(app.getByText('返回结果')).toHaveText('返回结果：{"picked":"茶"}');
  await expect(app.getByText('第 60 层')).toBeInViewport();
  await expect(app.getByLabel('备注')).toHaveValue('写到一半');
  expect(await counter.back()).toBe(true);
  expect(await closed).toBeNull();
  await expect(app.getByText('Home')).toBeVisible();
  // With no page left to close, `back` answers false.
  expect(await counter.back()).toBe(false);
});

test('a page hands another live objects, and the way back skips what lies between', async ({
  counter,
  app,
}) => {
  void counter.open('//sample/shelf');
  await app.getByRole('button', { name: '在本页内打开商品' }).click();
  await app.getByRole('button', { name: '看一看' }).click();
  await afterDoubleTap();
  await app.getByRole('button', { name: '打开另一个货架' }).click();
  await app.getByRole('button', { name: '打开商品', exact: true }).click();
  await counter.back();
  await counter.back();
  // Two steps back undo the last two openings; this button then returns to the first shelf, which
  // gets null because nothing was chosen.
  await app.getByRole('button', { name: '回到货架' }).click();
  await expect(app.getByText('返回结果')).toHaveText('返回结果：null');
  await expect(app.getByRole('heading')).toHaveText('货架');
});

test('a page of the host stands above ours until it closes', async ({ counter, app, page }) => {
  void counter.open('//sample/shelf');
  await app.getByRole('button', { name: '打开主程序的页面' }).click();
  const native = page.getByLabel('主程序页面 //verify/verify_history');
  await expect(native).toContainText('"is_present": true');
  await counter.back();
  await expect(native).not.toBeVisible();
  await expect(app.getByText('返回结果')).toHaveText('返回结果：null');
});

test('the open page stands in the address, and opens again after a reload', async ({
  counter,
  app,
  page,
}) => {
  // The space, `#` and `?` have a meaning of their own in an address, so the name survives the
  // reload only if it is encoded.
  void counter.open('//sample/item', { item: '茶 #1?' });
  await expect(app.getByRole('heading')).toHaveText('商品：茶 #1?');
  await page.reload();
  await expect(app.getByRole('heading')).toHaveText('商品：茶 #1?');
  await counter.back();
  await expect(page).toHaveURL('/');
});
