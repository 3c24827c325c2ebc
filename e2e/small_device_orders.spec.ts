/*
 * Takes orders on the small device from being found to being cancelled, and checks the list, the
 * detail beside it and the operations sent. The list marks the chosen order with aria-current, and
 * the helpers find rows, the chosen one and the detail by such roles and marks. Amounts and order
 * numbers are read from the page and used in later checks, so the tests depend on few fixed
 * figures. The other tests cover a failed load, filters and scans, orders made offline, and the
 * choice of lots.
 */
import type { FrameLocator } from '@playwright/test';
import { afterDoubleTap, button, expect, lastSent, test } from './counter';

const DETAIL = 'korvex.retail.minipos.order.query.detail/1.0.0';
const OPERATION = 'retail_trade_channel/handle_order_operation';

const row = (app: FrameLocator, of: string | RegExp) => app.getByRole('article').filter({ hasText: of });
/**
 * Follows the choice: after a click on another row the same locator means that row.
 */
const open = (app: FrameLocator) => app.locator('article[aria-current]');
const detail = (app: FrameLocator) => app.getByRole('region', { name: '订单详情' });

test('the clerk finds an order, marks it, prints it once, changes its price and cancels it', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//trade/mini_home');
  await expect(open(app)).toBeVisible();
  const amount = /实收：(￥[\d.]+)/.exec((await open(app).textContent()) ?? '')?.[1] ?? '-';
  await expect(detail(app).getByText('实收金额').locator('..')).toContainText(amount);

  await open(app).hover();
  // The unpaid order lies further down, so the wheel is turned again until its row appears, and a
  // row not found within 300 ms just means another turn.
  await expect(async () => {
    await page.mouse.wheel(0, 700);
    await expect(row(app, '待付款')).toBeInViewport({ timeout: 300 });
  }).toPass();
  await row(app, '待付款').click();
  // Kept because the order's state changes later, and the same order must still be the chosen one
  // after it is cancelled.
  const orderNo = (await open(app).getAttribute('aria-label')) ?? '-';
  await expect(detail(app)).toContainText(orderNo);
  await button(app, '标记 3 星').click();
  await expect(app.getByRole('group', { name: '3 星' })).toBeVisible();

  await button(app, '打印订单').dblclick({ delay: 120 });
  await expect(page.getByText('购物小票')).toHaveCount(1);
  const sent = { biz: 'SALE_ORDER', orderNo };
  // toEqual allows no further entry, so the double click on print has to come to one operation, as
  // it came to one receipt.
  expect(await counter.sent(OPERATION)).toEqual([
    { ...sent, event: 'operation?code=add_star&star=3' },
    { ...sent, event: 'operation?code=print_order' },
  ]);

  await button(app, '改价').click();
  await app.getByRole('textbox', { name: '减价' }).first().fill('1');
  // Takes the number at the very end of the text, which is the amount after the reduction of 1.
  const total = /[\d.]+$/.exec((await app.getByText('待付款金额').textContent()) ?? '')?.[0] ?? '-';
  await button(app, '确认改价').click();
  await expect(open(app)).toContainText(`￥${total}`);
  await expect(detail(app)).toContainText(`￥${total}`);

  await button(app, '取消订单').click();
  await expect(open(app)).toContainText('交易关闭');
  await expect(open(app)).toContainText(orderNo);
  await expect(detail(app).getByRole('heading', { name: '交易关闭' })).toBeVisible();
  await afterDoubleTap();
  // force skips Playwright's checks before a click, so the click is made even if the button no
  // longer counts as ready for one.
  await button(app, '取消订单').click({ force: true });
  await expect(app.getByText('交易关闭的订单不能修改')).toBeVisible();
  expect(await counter.sent(OPERATION)).toHaveLength(4);
});

test('an order that cannot be loaded says why, and offers to try again', async ({ counter, app }) => {
  // Set before the page opens, as the detail is already asked for while it loads.
  await counter.refuse(DETAIL, { code: 500, message: '网络繁忙，请稍后再试' });
  void counter.open('//trade/mini_home');
  await expect(detail(app)).toContainText('网络繁忙，请稍后再试');
  await expect(detail(app).getByRole('button')).toHaveText(['重试']);
  await button(app, '重试').click();
  await expect(detail(app)).toContainText('实收金额');
});

const SEARCH = 'korvex.retail.trademanager.order.list.search/1.0.1';

test('orders are found by filters and by scan, and those of the till once it is online', async ({
  counter,
  app,
}) => {
  void counter.open('//trade/mini_home');
  await expect(row(app, /E\d+/).first()).toBeVisible();
  // The number of the newest order is kept before any filter is set, to be scanned later when the
  // filters hide that order.
  const latest = (await row(app, /E\d+/).first().getAttribute('aria-label')) ?? '-';
  await button(app, '筛选').click();
  const choice = (name: string) =>
    app.getByRole('dialog', { name: '订单筛选' }).getByRole('radio', { name, exact: true });
  await choice('交易关闭').click();
  await choice('现金支付').click();
  await button(app, '确认筛选').click();
  await expect(row(app, '交易关闭')).toHaveCount(5);
  expect((await counter.sent(SEARCH)).at(-1)).toMatchObject({ order_state: 99, buy_way: 201, page_no: 1 });
  // Taking choices back counts only once it is confirmed.
  await button(app, '筛选').click();
  await choice('昨天').click();
  await button(app, '重置').click();
  await choice('其他时间').click();
  await expect(app.getByText('请选择开始时间')).toBeHidden();
  // Closed without confirming, so neither the reset nor the new choices may touch the five rows
  // found before.
  await button(app, '关闭').click();
  await expect(row(app, '交易关闭')).toHaveCount(5);

  await counter.scan('');
  await lastSent(counter, SEARCH).toMatchObject({ search_field: '', order_state: 99 });

  // The filters leave it out, but the clerk has its ticket in his hand.
  await app.getByPlaceholder('搜索订单号/商品名称/收货人姓名/手机号').click();
  await counter.scan(latest);
  await expect(app.getByRole('article')).toHaveCount(1);
  await expect(open(app)).toContainText(latest);
  await expect(app.getByPlaceholder('搜索订单号/商品名称/收货人姓名/手机号')).toHaveValue(latest);
  // Leaving the search brings the filters back, since the scan had set them aside and not deleted
  // them.
  await button(app, '取消').click();
  await expect(row(app, '交易关闭')).toHaveCount(5);
});

test('what the till has sold without network is shown, and uploaded as soon as there is some', async ({
  counter,
  app,
}) => {
  await counter.set('offline', true);
  void counter.open('//trade/mini_home');
  await expect(app.getByText('当前处于离线模式，恢复在线模式后请重试')).toBeVisible();
  await button(app, '切换至离线订单').click();
  await expect(detail(app)).toContainText('¥25.80x160%');
  await button(app, '筛选').click();
  await expect(app.getByText('当前状态不支持筛选')).toBeVisible();
  await counter.set('offline', false);
  await expect(row(app, /E\d+/).first()).toBeVisible();
  // The order sold offline now stands in the online list, which shows that it was uploaded without
  // a tap.
  await expect(row(app, 'LX41001000001')).toBeVisible();
  await expect(button(app, '切换至在线订单')).toBeHidden();
});

test('goods go out of the lots that the clerk names', async ({ app, page }) => {
  await page.getByRole('navigation').getByTitle('//trade/lot_code_choose', { exact: true }).click();
  const lots = app.getByRole('listitem');
  for (const _ of [1, 2, 3]) await lots.first().getByRole('button', { name: '增加' }).click();
  await app.getByPlaceholder('输入商品批号搜索').fill('2402');
  await expect(lots).toHaveCount(1);
  for (const _ of [1, 2]) await lots.getByRole('button', { name: '增加' }).click();
  // Three pieces were chosen before the search and two after it. A search that dropped what it
  // hides could not come to 5.
  await expect(app.getByText('已选 5 件商品')).toBeVisible();
  await button(app, '确定').click();
  await expect(app.getByText('已选 5 件商品')).toBeHidden();
});
