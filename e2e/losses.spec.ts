/*
 * Takes one loss report from its first goods to its booking, and leaves it once on the way. The
 * same sum is expected before and after, so nothing may get lost in between.
 */
import { answer, button, expect, test } from './counter';
import { find, rows, tile } from './orders';

const CREATE = 'korvex.retail.stock.create.lossout/1.0.0';

test('a loss report is gone on with, mended and booked, and its list shows it', async ({
  counter,
  app,
  page,
}) => {
  // Who may write up losses begins with one.
  void counter.open('//stock/loss_out_order_display', {});
  await expect(app.getByText('报损原因：质量问题')).toBeVisible();
  await find(app, '黑巧克力');
  for (const _ of [1, 2, 3]) await tile(app, '黑巧克力').click();
  await find(app, '棉袜');
  await tile(app, '棉袜').click();
  const more = app.getByRole('dialog').getByRole('button', { name: '增加' });
  await more.first().click();
  for (const _ of [1, 2]) await more.nth(1).click();
  await button(app, '确定').click();
  // Three taps on the chocolate make 3, and the dialog of the socks adds 1 of its first kind and 2
  // of its second: 3 kinds, and 3 + 1 + 2 = 6.
  const sum = '共 3 种，总数 6，合计零售金额 107.10 元';
  await expect(app.getByText(sum)).toBeVisible();

  await counter.back();
  await button(app, '确定').click();
  await button(app, '新建报损单').click();
  await answer(page, '继续报损');
  await expect(app.getByText(sum)).toBeVisible();
  await button(app, '完成报损').click();
  await expect(rows(app).first()).toContainText('已完成');
  expect(await counter.sent(CREATE)).toHaveLength(1);
  await button(app, '新建报损单').click();
  await expect(app.getByText('请添加商品')).toBeVisible();
});
