import type { FrameLocator } from '@playwright/test';
import { button, expect, test } from './counter';

const DETAIL = 'korvex.retail.minipos.order.query.detail/1.0.0';
const OPERATION = 'retail_trade_channel/handle_order_operation';

const row = (app: FrameLocator, of: string | RegExp) => app.getByRole('article').filter({ hasText: of });
const open = (app: FrameLocator) => app.locator('article[aria-current]');
const detail = (app: FrameLocator) => app.getByRole('region', { name: '订单详情' });

test('the clerk finds an order, marks it, prints it once and cancels it', async ({ page, counter, app }) => {
  void counter.open('//trade/mini_home');
  await expect(row(app, /E\d+/).first()).toHaveAttribute('aria-current');
  const amount = /实收：(￥[\d.]+)/.exec((await open(app).textContent()) ?? '')?.[1] ?? '-';
  await expect(detail(app).getByText('实收金额').locator('..')).toContainText(amount);

  await open(app).hover();
  await expect(async () => {
    await page.mouse.wheel(0, 700);
    await expect(row(app, '待付款')).toBeInViewport({ timeout: 300 });
  }).toPass();
  await row(app, '待付款').click();
  const orderNo = (await open(app).getAttribute('aria-label')) ?? '-';
  await expect(detail(app)).toContainText(orderNo);
  await button(app, '标记 3 星').click();
  await expect(app.getByRole('group', { name: '3 星' })).toBeVisible();

  await button(app, '打印订单').dblclick({ delay: 120 });
  await expect(page.getByText('购物小票')).toHaveCount(1);
  const sent = { biz: 'SALE_ORDER', orderNo };
  expect(await counter.sent(OPERATION)).toEqual([
    { ...sent, event: 'operation?code=add_star&star=3' },
    { ...sent, event: 'operation?code=print_order' },
  ]);

  await button(app, '取消订单').click();
  await expect(open(app)).toContainText('交易关闭');
  await expect(open(app)).toContainText(orderNo);
  await expect(detail(app).getByRole('heading', { name: '交易关闭' })).toBeVisible();
  await button(app, '取消订单').click({ force: true });
  await expect(app.getByText('交易关闭的订单不能修改')).toBeVisible();
  expect(await counter.sent(OPERATION)).toHaveLength(3);
});

test('an order that cannot be loaded says why, and offers to try again', async ({ counter, app }) => {
  await counter.refuse(DETAIL, { code: 500, message: '网络繁忙，请稍后再试' });
  void counter.open('//trade/mini_home');
  await expect(detail(app)).toContainText('网络繁忙，请稍后再试');
  await expect(detail(app).getByRole('button')).toHaveText(['重试']);
  await button(app, '重试').click();
  await expect(detail(app)).toContainText('实收金额');
});
