/*
 * Picks goods by category and by name, counts their kinds in a dialog, and finally compares the
 * search requests that this caused, in the order they were sent.
 */
import { expect, test } from './counter';

const SEARCH = 'korvex.retail.product.spus/1.0.0/search';

test('goods are found by category and name, and their kinds are counted', async ({ counter, app }) => {
  void counter.open('//sample/goods_select');
  const box = app.getByPlaceholder('输入商品名称或条码');
  await app.getByRole('button', { name: '百货' }).click();
  await expect(app.getByRole('button', { name: '智能手环' })).toBeVisible();
  await box.fill('T恤');
  await box.press('Enter');
  await app.getByRole('button', { name: '纯棉T恤' }).click();

  const more = app.getByRole('button', { name: '增加' });
  // Counts belong to a colour and a size together: this adds M in white, the next one L in black.
  // Going back to white must not lose either.
  await more.nth(1).click();
  await app.getByRole('button', { name: '黑色' }).click();
  await more.nth(2).click();
  await app.getByRole('button', { name: '白色' }).click();
  await expect(app.getByText('共 2 种，总数 2')).toBeVisible();
  // What is scanned meanwhile is for nobody.
  await counter.scan('6907120000016');
  await app.getByRole('button', { name: '确定' }).click();
  await expect(app.getByText('纯棉T恤 白色,M')).toBeVisible();
  await expect(app.getByText('纯棉T恤 黑色,L')).toBeVisible();
  await expect(app.getByRole('button', { name: '纯棉T恤' })).toHaveAttribute('aria-pressed', 'true');

  await app.getByText('取消').click();
  await expect(app.getByRole('button', { name: '百货' })).toHaveAttribute('aria-pressed', 'true');
  // A search by name leaves the category out, and cancelling it repeats the earlier request by
  // category exactly.
  const [, byCategory, byName, again] = await counter.sent(SEARCH);
  expect(byName).toMatchObject({ name_or_code: 'T恤' });
  expect(byName).not.toHaveProperty('category_ids');
  expect(again).toEqual(byCategory);
});
