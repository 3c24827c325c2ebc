/*
 * Works through the stock-out order pages, where a list stands beside the order that is open. The
 * tests pair what the clerk sees with the requests recorded by the counter, because the number of
 * requests shows what was kept and what was read again. Replies are refused or delayed just before
 * the step that should meet them. The later tests change orders by refusing, copying, approving
 * and taking back.
 */
import type { FrameLocator } from '@playwright/test';
import { answer, button, expect, lastSent, test } from './counter';
import { choose, rows, showOrders } from './orders';

const OTHER_OUT = '//stock/other_out_order_display';
const LIST = 'korvex.retail.stock.manufacture.search.with.status/1.0.0/num';
const ORDER = 'korvex.retail.stock.sending.stock.out.order/1.0.0/query';
const LINES = 'korvex.retail.stock.sending.stock.out.item.page/1.0.0/query';
const LOTS = 'korvex.retail.stock.out.query.lot/1.0.0';
const SERIALS = 'korvex.retail.stock.biz.stocklot.api/1.0.0/query';
const CLOSE = 'korvex.retail.stock.update.order.close.or.refuse/1.0.0';
const REVERT = 'korvex.retail.out.order.revert.create.task/1.0.0';

/**
 * The row marked as current belongs to the order being shown, so its text tells which order is
 * open and in what state.
 */
const open = (app: FrameLocator) => app.locator('[aria-current]');

test('a clerk finds an order, and reads it while the list goes on', async ({ page, counter, app }) => {
  await showOrders(counter, app, OTHER_OUT);
  await expect(open(app)).toContainText('待审核');
  await choose(app, '全部状态', '已出库');
  await expect(open(app)).toContainText('已出库');
  // The first request came from opening the list and the second from choosing a status. Without a
  // choice the status is left out, not sent empty.
  const [first, filtered] = await counter.sent(LIST);
  expect(first).not.toHaveProperty('status');
  expect(filtered).toMatchObject({ order_types: '[4]', stock_out_types: '[416]', status: '[2,0,1]' });

  // The first 14 characters of a row are the order's number, the same value that is sent as
  // biz_bill_no further down.
  const openNumber = (await open(app).textContent())?.slice(0, 14);
  // The wheel acts on whatever is under the mouse, so the pointer must stand over the list first.
  await rows(app).first().hover();
  await page.mouse.wheel(0, 10_000);
  await expect.poll(async () => (await counter.sent(LIST)).length).toBe(3);
  await page.mouse.wheel(0, 10_000);
  await expect(rows(app).last()).toHaveAttribute('aria-posinset', /^(2[1-9]|3\d)$/);
  // One request for the order open at the start and one after filtering; scrolling through the
  // list opens no other.
  expect(await counter.sent(ORDER)).toHaveLength(2);
  await expect(app.getByText(String(openNumber)).last()).toBeVisible();

  await rows(app).last().getByRole('button').click();
  // Waits until another order is current; reading the number earlier could still give the old one.
  await expect(open(app)).not.toContainText(String(openNumber));
  const number = (await open(app).textContent())?.slice(0, 14);
  await lastSent(counter, ORDER).toMatchObject({ biz_bill_no: number, warehouse_id: expect.anything() });

  await app.getByRole('textbox').first().fill('x');
  await expect(button(app, '近7天')).toBeHidden();
  await app.getByRole('textbox').first().press('Enter');
  await expect(app.getByText('未搜索到单据')).toBeVisible();
  // A search by text drops the period along with its button, so older orders can be found.
  // Cancelling brings the chosen status back into the request.
  expect((await counter.sent(LIST)).at(-1)).not.toHaveProperty('start_time');
  await button(app, '取消').click();
  await expect(button(app, '已出库')).toBeVisible();
  await lastSent(counter, LIST).toMatchObject({ status: '[2,0,1]' });
});

test('an order of 10,000 lines is read piece by piece, and survives a bad network', async ({
  page,
  counter,
  app,
}) => {
  await showOrders(counter, app, OTHER_OUT);
  await rows(app).getByRole('button').filter({ hasText: '总数 49996' }).click();
  const lines = app.locator('main').last().getByRole('listitem');
  await expect(lines.nth(3)).toBeVisible();
  expect(await counter.sent(LINES)).toHaveLength(2);
  // Set only now, so that the first lines load normally and the refusal meets the request made by
  // scrolling.
  await counter.refuse(LINES, { code: 500, message: '系统繁忙' });
  await lines.nth(2).hover();
  await expect(async () => {
    await page.mouse.wheel(0, 100_000);
    await expect(app.getByRole('alert')).toContainText('系统繁忙', { timeout: 500 });
  }).toPass();
  // Moving away from the end and back asks again. The refused page was not counted as read, so the
  // request is still for page 2.
  await page.mouse.wheel(0, -500);
  await page.waitForTimeout(300);
  await page.mouse.wheel(0, 100_000);
  await lastSent(counter, LINES).toMatchObject({ page_no: 2, page_size: 500 });
  // Pages hold 500 lines, yet fewer than 100 list items exist at once: only a part of the lines is
  // rendered.
  expect(await lines.count()).toBeLessThan(100);
});

test('lots stand beside their quantities, and serial numbers are asked for once', async ({
  counter,
  app,
}) => {
  await counter.set('PRODUCT/product_lot_manage', true);
  await showOrders(counter, app, OTHER_OUT);
  for (const text of ['SN2401', 'SN2403', '3组', '5组'])
    await expect(app.getByText(text, { exact: true })).toBeVisible();
  // The second round must show the same serial numbers without a new request, as the count after
  // the loop checks.
  for (const _ of [1, 2]) {
    await app.getByText('查看唯一码').first().click();
    await expect(app.getByRole('dialog')).toContainText('EJ2402');
    await app.getByRole('dialog').press('Escape');
    await expect(app.getByRole('dialog')).toBeHidden();
    // A tap that follows at once is a double tap.
    await expect(button(app, '查看唯一码').first()).not.toHaveAttribute('aria-busy');
  }
  expect(await counter.sent(SERIALS)).toHaveLength(1);
  expect(await counter.sent(LOTS)).toHaveLength(1);

  await app.getByText('查看', { exact: true }).click();
  await expect(app.getByText('图片（1/3）')).toBeVisible();
});

test('a manager refuses an order, with a reason', async ({ page, counter, app }) => {
  await showOrders(counter, app, OTHER_OUT);
  await button(app, '审核驳回').click();
  // Confirming without a reason brings a message and sends nothing, so the dialog has to be opened
  // again.
  await answer(page, '确定');
  await expect(app.getByText('请输入驳回原因').last()).toBeVisible();
  expect(await counter.sent(CLOSE)).toHaveLength(0);
  await button(app, '审核驳回').click();
  await page.getByRole('dialog').getByRole('textbox').fill('数量不对');
  await answer(page, '确定');
  await expect(open(app)).toContainText('已驳回');
  await expect(app.getByText('数量不对')).toBeVisible();
  expect(await counter.sent(CLOSE)).toMatchObject([{ status: 8, refused_reason: '数量不对' }]);
  // Still the one request from opening: the row changes to its new state without the list being
  // read again.
  expect(await counter.sent(LIST)).toHaveLength(1);
});

test('the copy of an order opens while that order is still on its way', async ({ page, counter, app }) => {
  await showOrders(counter, app, '//stock/out/order_list');
  await choose(app, '全部状态', '已出库');
  await rows(app).filter({ hasText: '其他出库' }).first().getByRole('button').click();
  await button(app, '撤回并复制').click();
  // Delayed only after the order and its dialog are on the screen, so that the edit page alone has
  // to do without the reply.
  await counter.delay(ORDER, 50_000);
  await answer(page, '撤回并复制');
  await expect(app.getByText('编辑其他出库单')).toBeVisible();
  await expect(button(app, '确定出库')).toBeVisible();
});

test('a manager approves an order, and takes it back once', async ({ page, counter, app }) => {
  await showOrders(counter, app, '//stock/out/order_list');
  await choose(app, '全部状态', '待审核');
  await rows(app).filter({ hasText: '报损' }).first().getByRole('button').click();
  await button(app, '审核通过').click();
  // This list mixes several kinds of orders, and a loss report cannot be approved from here. The
  // test goes on with an order of another kind.
  await expect(app.getByText('请在该类单据的页面操作')).toBeVisible();
  await rows(app).filter({ hasText: '其他出库' }).nth(2).getByRole('button').click();
  await button(app, '审核通过').click();
  await expect(open(app)).toContainText('已出库');
  await button(app, '撤回').click();
  await answer(page, '取消');
  expect(await counter.sent(REVERT)).toHaveLength(0);
  await button(app, '撤回').click();
  await answer(page, '撤回');
  await expect(async () => {
    // The forced click skips Playwright's checks that the button is ready, and is repeated until
    // the message appears. However many clicks that takes, the count below allows one request for
    // taking back.
    await button(app, '撤回').click({ force: true });
    await expect(app.getByText('该出库单已撤回一次，无法再撤回')).toBeVisible({ timeout: 500 });
  }).toPass();
  expect(await counter.sent(REVERT)).toHaveLength(1);
});
