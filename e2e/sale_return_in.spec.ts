/*
 * Takes returned goods back into stock, divided into good and damaged pieces, first as a draft and
 * then for good. The tests open a return from the list, fill in the quantities and compare the
 * update sent at the end. The later steps rely on the numbers saved in the draft, so the counts
 * carry through the whole first test.
 */
import type { FrameLocator } from '@playwright/test';
import { answer, button, expect, test } from './counter';
import { find, popup, rows, tile } from './orders';

const UPDATE = 'korvex.retail.scm.update.inoutorder/1.0.0';
const DRAFTS = 'korvex.retail.stock.order.notify.operate.check/1.0.0';
const DETAIL = 'korvex.retail.stock.receiving.order.queryone/1.0.0/paged';
const MAIN = '//stock/sale_return_in_order_display';

const open = async (app: FrameLocator, billNo: string) => {
  await rows(app).filter({ hasText: billNo }).getByRole('button').first().click();
  await expect(button(app, `复制 ${billNo}`)).toBeVisible();
};

test('what comes back is good or damaged, lot by lot, and is gone on with another time', async ({
  page,
  counter,
  app,
}) => {
  void counter.open(MAIN, {});
  await open(app, 'TH0005');
  await button(app, '退货入库').click();
  await button(app, '开始入库').click();
  const fewer = app.getByRole('button', { name: '减少' });
  await fewer.first().click();
  // Taking two off the 5 good pieces of the first line leaves 3, and the page counts the other 2
  // as damaged.
  await fewer.first().click();
  await expect(app.getByText('2盒', { exact: true })).toBeVisible();

  await button(app, '保存草稿').click();
  // A missing batch number stops even a draft from being saved.
  await expect(popup(app)).toContainText('以下 1 个商品存在异常，无法提交，请处理后重试');
  await button(app, '请选择批号').last().click();
  await button(app, /NN2401/).click();
  await button(app, /NN2402/).click();
  await button(app, '确定').click();
  const more = popup(app).getByRole('button', { name: '增加' });
  // Three good pieces of one lot and one damaged piece make up the 4 expected. With the 5 of the
  // first line the total is 9.
  for (const _ of [1, 2, 3]) await more.first().click();
  await more.last().click();
  await expect(popup(app).getByText('良品和不良品之和需等于预计入库量')).toHaveCount(0);
  await button(app, '更新').click();
  await expect(button(app, '共 2 种，总数 9')).toBeVisible();
  await button(app, '保存草稿').click();
  await expect(rows(app).first().getByRole('button')).toHaveAttribute('aria-current');

  await open(app, 'TH0005');
  // The check for drafts is slowed down so that the loading cover can be seen before the question
  // appears.
  await counter.delay(DRAFTS, 1000);
  await button(app, '退货入库').click();
  const box = app.getByRole('alertdialog', { name: '加载中' });
  await expect(box).toBeVisible();
  await expect(page.getByRole('button', { name: '继续入库' })).toBeVisible();
  await expect(box).toBeHidden();
  await answer(page, '继续入库');
  await expect(button(app, '共 2 种，总数 9')).toBeVisible();
  await expect(button(app, 'NN2402')).toBeVisible();
  // One piece goes back from damaged to good, so the first line ends with 4 good and 1 damaged, as
  // the request below states.
  await app.getByRole('button', { name: '增加' }).first().click();
  await expect(app.getByText('1盒', { exact: true })).toBeVisible();
  await button(app, '确认入库').click();
  await expect(rows(app).filter({ hasText: 'TH0005' })).toContainText('已入库');
  expect(await counter.sent(UPDATE)).toMatchObject([
    { warehouse_id: 41001, items: [{ sku_id: 800020, good_num_str: '4', loss_num_str: '1' }] },
  ]);
  void counter.open('//stock/other_out_order_edit');
  for (const [name, stock] of [
    ['海盐苏打饼干', '37'],
    ['鲜牛奶', '27'],
  ] as const) {
    await find(app, name);
    await expect(tile(app, name)).toContainText(`${stock} 盒`);
  }
});

test('what a tablet cannot receive is refused, with the reason', async ({ counter, app }) => {
  void counter.open(MAIN, {});
  await open(app, 'TH0006');
  await button(app, '退货入库').click();
  await expect(app.getByText('该单据包含唯一码商品，请用电脑操作退货入库').last()).toBeVisible();

  const items = [{ skuId: 800001, isSerialItem: 0, isLotCodeItem: 0 }];
  // The stated count of 501 is enough for the refusal, although a single line comes with it.
  await counter.answer(DETAIL, { bizBillNo: 'TH0004', lpnId: 41001, status: 0, itemsNum: 501, items });
  await open(app, 'TH0004');
  await button(app, '退货入库').click();
  await expect(app.getByText('商品明细数量超过500条，请用电脑操作退货入库').last()).toBeVisible();
});
