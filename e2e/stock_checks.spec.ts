/*
 * Drives the stock check list in the browser: filtering, reading a long check to its end, voiding
 * it and looking one up by scan. The steps share one page, so the check voided midway is looked
 * for again under the voided status.
 */
import { answer, button, expect, test } from './counter';
import { choose, rows } from './orders';

const ORDERS = '//stock/check_order_display';

const SEARCH = 'korvex.retail.product.search.stocktask.api/1.0.0/search';

test('checks are found, shown to their last line, and voided', async ({ page, counter, app }) => {
  await counter.set('PERM_STOCK_CHECK_EDIT', false);
  void counter.open(ORDERS, {});
  await expect(rows(app).first()).toContainText('盘点中');
  await choose(app, '全部状态', '盘点中');
  await expect(rows(app)).toHaveCount(2);
  await choose(app, '盘点中', '盘点中');
  // Opening the list, choosing the status and choosing the same status again make three searches.
  await expect.poll(async () => (await counter.sent(SEARCH)).length).toBe(3);
  expect((await counter.sent(SEARCH)).at(-1)).toMatchObject({ task_status: '[2,7]' });

  await rows(app).nth(1).getByRole('button').click();
  await expect(app.getByText('共 80 种，总数 1639，')).toBeVisible();
  // The last one, which nobody has counted.
  await expect(async () => {
    // The last code on the page can change as scrolling brings more, so each pass looks it up
    // anew.
    await app
      .getByText(/^S8\d+$/)
      .last()
      .scrollIntoViewIfNeeded();
    await expect(app.getByText('黄豆杂粮 1kg')).toBeVisible({ timeout: 100 });
  }).toPass();

  await button(app, '作废').click();
  await answer(page, '作废');
  await expect(app.getByText('作废成功')).toBeVisible();
  await expect(rows(app)).toHaveCount(1);
  await choose(app, '盘点中', '已作废');
  await expect(rows(app).first()).toContainText('共 80 种');

  await counter.scan('S800026');
  await expect(app.getByPlaceholder('请输入商品名称/条码')).toHaveValue('S800026');
  await expect(rows(app)).toHaveCount(1);
  await expect(rows(app).first()).toContainText('共 3 种');
});
