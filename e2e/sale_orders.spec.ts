/*
 * Checks what a clerk does with an order already sold: marking it, printing from it, changing its
 * price and looking at its exchanges. The tests enter through the counter's menu, act in the app
 * and then read the recorded requests. Several of them count those requests, because a repeated
 * one would change a price or print a paper twice.
 */
import type { Page } from '@playwright/test';
import { button, expect, test } from './counter';

const DETAIL = 'korvex.retailapp.sale.order.query.detail/1.0.0';
const EXCHANGES = 'korvex.retail.trademanager.exchange.order.list/1.0.0';

/** Opens a page on the order that the counter's menu has chosen for it. */
const open = (page: Page, route: string) =>
  page.getByRole('navigation').getByTitle(route, { exact: true }).click();

test('the clerk marks an order, says for whom it is, and prints a part of it', async ({
  counter,
  app,
  page,
}) => {
  await open(page, '//trade/sale_order_detail');
  await button(app, '标记 3 星').click();
  await expect(app.getByRole('group', { name: '3 星' })).toBeVisible();
  await button(app, '标记').click();
  for (const name of ['妈妈', '爸爸']) await button(app, name).click();
  await button(app, '确定').click();
  await expect(app.getByText('妈妈、爸爸')).toBeVisible();

  await button(app, '更多').click();
  await app.getByText('打印分单拆分小票').click();
  await app.getByRole('checkbox').first().click();
  await button(app, '打印').click();
  await expect(app.getByText('商品名称')).toBeHidden();
  const [sent] = await counter.sent('korvex.retail.printer.api.service.print/1.0.0');
  // The item id has 19 digits, more than a JavaScript number holds exactly, so it must still be a
  // string when sent. One ticked item gives one id.
  expect(sent).toMatchObject({ split_print_type: [2], item_id_list: [expect.stringMatching(/^\d{19}$/)] });
});

test('the order that the host names comes to the front, and the same one is read anew', async ({
  counter,
  app,
  page,
}) => {
  // Lists the order numbers whose details have been requested so far, so its length tells how
  // often a page has read its order.
  const asked = async () =>
    ((await counter.sent(DETAIL)) as { order_no: string }[]).map(({ order_no }) => order_no);
  await open(page, '//trade/sale_order_detail');
  await button(app, '更多').click();
  await app.getByText('打印分单拆分小票').click();
  await expect(app.getByText('商品名称')).toBeVisible();
  const [orderNo = ''] = await asked();
  await counter.reload({ orderNo });
  // Being told to reload the order already shown closes the open print choice and reads the
  // details once more.
  await expect(app.getByText('商品名称')).toBeHidden();
  await expect.poll(asked).toEqual([orderNo, orderNo]);

  void counter.open('//trade/sale_order_detail', { orderNo });
  await expect.poll(asked).toHaveLength(3);
  await button(app, '返回').last().click();
  // The third request came from the page opened on top. After going back a single page is left, so
  // the next reload may add one request and no more.
  await expect(button(app, '返回')).toHaveCount(1);
  await counter.reload({ orderNo });
  await expect.poll(asked).toHaveLength(4);
});

test('a price is changed once, and the buyer has to pay what was shown', async ({ counter, app, page }) => {
  await open(page, '//trade/change_price_detail');
  await expect(app.getByText('待付款金额：¥ 144.90')).toBeVisible();
  await app.getByRole('textbox', { name: '减价' }).first().fill('20');
  await expect(app.getByText('待付款金额：¥ 124.90')).toBeVisible();
  // The typed 20 stays and just changes its sign: 144.90 − 20 = 124.90 becomes 144.90 + 20 =
  // 164.90.
  await button(app, '加价').click();
  await expect(app.getByText('待付款金额：¥ 164.90')).toBeVisible();
  await button(app, '确认改价').dblclick({ delay: 120 });
  await expect(app.getByText('待付款金额')).toBeHidden();
  const sent = await counter.sent('korvex.retail.trade.seller.order.changeprice/1.0.0');
  expect(sent).toHaveLength(1);
  // Amounts are sent in hundredths, so the 20 added arrives as 2000. The postage goes along as a
  // string.
  expect(sent[0]).toMatchObject({
    modified_postage: '500',
    delta_modified_price_detail_json: [{ deltaModifiedPrice: 2000 }],
  });
});

test('an exchange shows what came back, and leaves one paper', async ({ counter, app, page }) => {
  // The list need not say again whose exchanges they are.
  await counter.alter(EXCHANGES, ({ exchange_order_list: [exchange] }) => void delete exchange.order_no);
  await open(page, '//trade/new_exchange_goods_list_v2');
  await button(app, '查看').click();
  await expect(app.getByText('¥ -15.90')).toBeVisible();
  await expect(app.getByText('退 1 条')).toBeVisible();
  await button(app, '打印换货小票').click();
  // The paper has to be there before the button is clicked again, so the second click comes after
  // a finished print. It must not send another request.
  await expect(page.getByText('换货小票', { exact: true })).toBeVisible();
  await button(app, '打印换货小票').click();
  expect(await counter.sent('retail_trade_channel/print_exchange_receipt')).toHaveLength(1);
  await app.getByText('返回', { exact: true }).click();
  await app.getByText('订单详情', { exact: true }).click();
  await expect(app.getByText('换货记录')).toBeHidden();
});
