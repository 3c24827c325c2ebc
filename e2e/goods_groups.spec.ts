/*
 * Manages groups on their own page, then moves a goods into the new group from the goods list and
 * deletes that group. The order matters: the group 特价 made at the start is the one that is
 * dragged, filled and deleted later. Late and refused answers are part of the first steps.
 */
import { afterDoubleTap, answer, button, expect, test } from './counter';

const CREATE = 'korvex.retail.product.biz.category.create/1.0.0';
const SORT = 'korvex.retail.product.biz.category.changeorder/1.0.0';

test('a clerk adds groups, sorts them, and deletes one with goods in it', async ({ page, counter, app }) => {
  void counter.open('//goods/group_edit_page', {});
  // Resolved at each use within the last `main`, so the same locator serves the group page and
  // later the goods list.
  const rows = app.getByRole('main').last().getByRole('listitem');
  const field = app.getByPlaceholder('请输入');
  // Keeps the first new group unanswered while the clerk already types the second.
  await counter.delay(CREATE, 1500);
  await button(app, '新建分组').click();
  // Five times four characters and one more make 21, so the last one must be dropped.
  await field.pressSequentially('今日特价今日特价今日特价今日特价今日特价今');
  await expect(app.getByText('名称不可超出20字')).toBeVisible();
  await expect(field).toHaveValue('今日特价'.repeat(5));
  await field.fill('水果');
  await field.press('Enter');
  await button(app, '新建分组').click();
  await field.fill('特价');
  // This refusal belongs to 水果, which is absent from the rows below. It must not wipe the name
  // typed meanwhile.
  await expect(app.getByText('分组已存在')).toBeVisible();
  await expect(field).toHaveValue('特价');
  // Beside all rows.
  await app.getByText('长按拖动进行排序').click();
  await expect(rows).toHaveText([/生鲜/, /食品/, /百货/, /特价/]);

  const last = await button(app, '特价').boundingBox();
  const first = await button(app, '生鲜').boundingBox();
  if (!last || !first) throw new Error('No groups');
  await page.mouse.move(last.x + 60, last.y + 30);
  await page.mouse.down();
  // The row follows the mouse only after a long press, so moving before it is lifted would not
  // sort anything.
  await expect(app.locator('[data-lifted]')).toBeVisible();
  await page.mouse.move(first.x + 60, first.y + 40, { steps: 8 });
  await page.mouse.move(first.x + 60, first.y + 20, { steps: 4 });
  await page.mouse.up();
  await expect(rows).toHaveText([/特价/, /生鲜/, /食品/, /百货/]);
  // Twelve mouse steps make up one drag, and only one request may come of it.
  expect(await counter.sent(SORT)).toMatchObject([{ target_id: 6001, offset: -1 }]);
  // A drop also ends the click that belongs to it, and with it any other that comes at once.
  await page.waitForTimeout(250);
  await button(app, '关闭').click();

  void counter.open('//goods/goods_manager_home', {});
  const search = app.getByPlaceholder('请输入商品名称/条码');
  await search.fill('海盐苏打饼干');
  await search.press('Enter');
  await button(app, '海盐苏打饼干').click();
  await button(app, '改分组').click();
  await app.getByRole('radio', { name: '特价' }).click();
  await button(app, '保存').click();
  await expect(app.getByText('已修改分组')).toBeVisible();
  await afterDoubleTap();
  await button(app, '管理分组').click();
  await expect(app.getByText('长按拖动进行排序')).toBeVisible();
  await rows.filter({ hasText: '特价' }).getByRole('button', { name: '删除' }).click();
  await answer(page, '删除');
  await expect(rows).toHaveText([/生鲜/, /食品/, /百货/, /^未分类$/]);
  await button(app, '关闭').click();
  // The word is still in the field, so Enter repeats the search and fetches the goods with its
  // present group.
  await search.press('Enter');
  await expect(rows.first()).toContainText('未分类');
});
