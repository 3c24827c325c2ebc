/*
 * Tests handing over a shift and looking up past ones, comparing the figures on the page with the
 * calls that reached the host and the server. `sentIds` and `askedShifts` read these calls from
 * the log of `counter`, which tells whether a shift was closed twice or a wrong one printed.
 * Several tests delay or refuse a reply first, then act while the page is waiting or after it has
 * failed. `figure`, `records` and `pull` find and move what the tests look at.
 */
import type { FrameLocator, Locator, Page } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { button, expect, test } from './counter';

const SHIFT = 'korvex.retail.trademanager.shiftworkdetail/1.0.0/get';
const RECORDS = 'korvex.retail.trademanager.staff.shiftworkrecord/1.0.0/list';

/**
 * Climbs two levels from the title to the element that holds the title and its amount. The group
 * is needed because the same title may stand in several regions.
 */
const figure = (app: FrameLocator, group: string, title: string) =>
  app.getByRole('region', { name: group }).getByText(title).locator('..').locator('..');
const records = (app: FrameLocator) => app.getByRole('listitem').filter({ hasText: '总收款金额' });

/** The shifts that the host was asked to close or to print. */
async function sentIds(counter: CounterCalls, method: string) {
  // One channel carries several methods, so the caller names the one it means.
  const calls = await counter.calls('retail_staff_channel');
  return calls
    .filter((call) => call.method === method)
    .map(({ args }) => (args as { workId: bigint }).workId);
}

/** The shifts that the server was asked for; undefined for the running one. */
async function askedShifts(counter: CounterCalls) {
  const calls = await counter.calls('qel_net_plugin');
  return calls
    .map(({ args }) => args as { path: string; params: { shiftWorkId?: string } })
    .filter(({ path }) => path === SHIFT)
    .map(({ params }) => params.shiftWorkId);
}

/** Scrolls a list to its end, or its top, and pulls it further, as a finger does. */
async function pull(page: Page, list: Locator, to: 'end' | 'top') {
  // Wheel and finger go in opposite directions: to reach the end the wheel turns by +10,000, then
  // the finger drags 200 pixels upwards from the middle of the list.
  const towards = to === 'end' ? 1 : -1;
  await list.hover();
  await page.mouse.wheel(0, towards * 10_000);
  // The scrolling has to come to rest first, or the drag would not start at the end of the list.
  await page.waitForTimeout(300);
  await list.hover();
  await page.mouse.down();
  const { x, y, width, height } = (await list.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  await page.mouse.move(x + width / 2, y + height / 2 - towards * 200, { steps: 10 });
  await page.mouse.up();
}

test('a clerk checks the shift and hands it over', async ({ page, counter, app }) => {
  await page.getByRole('navigation').getByRole('button', { name: '交接班', exact: true }).click();
  const sold = figure(app, '营收金额', '销售金额');
  const total = await sold
    .getByText(/^[\d.]+$/)
    .first()
    .textContent();
  await sold.click();
  // Combined payments are left out, since with them the other ways would not add up to the total.
  const ways = app.getByRole('dialog').getByRole('region').filter({ hasNotText: '组合支付' });
  const amounts = await ways.getByText(/^\d+\.\d\d$/).allTextContents();
  // Rounding to two decimals removes the error of adding fractions, as in 0.1 + 0.2, before the
  // texts are compared.
  expect(amounts.reduce((sum, amount) => sum + Number(amount), 0).toFixed(2)).toBe(total);
  await button(app, '关闭').click();

  await button(app, '交班').click();
  await expect(app.getByText('打印成功')).toBeVisible();
  // The id comes from the call itself, and both the ticket and the later reprint are measured
  // against it.
  const [id] = await sentIds(counter, 'handover_and_print');
  const ticket = page.getByRole('article', { name: '交班小票' });
  await expect(ticket).toContainText(String(id));
  await expect(ticket).toContainText(String(total));

  // Coming back to the foreground makes the page show the new shift, which has no sales yet.
  await counter.lifecycle('inactive');
  await counter.lifecycle('resumed');
  await expect(sold).toContainText('0.000笔');
  await button(app, '交班记录').click();
  await expect(records(app).first()).toHaveAttribute('aria-posinset', '1');
  await button(app, '重打交班小票').click();
  await expect.poll(() => sentIds(counter, 're_print_staff')).toEqual([id]);
});

test('a handover is sent once, whoever taps twice or comes back to it', async ({ counter, app }) => {
  void counter.open('//staff/main_handover', {});
  // The executor of a promise runs at once, so `endPrinting` is already the real `resolve` when it
  // is needed.
  let endPrinting = () => {};
  const printed = new Promise<void>((resolve) => {
    endPrinting = resolve;
  });
  // Printing stays unfinished until `endPrinting` is called, so the double click, the change of
  // tabs and the third tap all fall into the same handover.
  await counter.alter('retail_staff_channel/handover_and_print', () => printed);
  await button(app, '交班').dblclick({ delay: 120 });
  await app.getByRole('radio', { name: '日结' }).click();
  await app.getByRole('radio', { name: '交班' }).click();
  await button(app, '交班').click();
  endPrinting();
  await expect(app.getByText('打印成功')).toBeVisible();
  expect(await sentIds(counter, 'handover_and_print')).toHaveLength(1);
});

test('what fails is said, and can be tried again', async ({ counter, app }) => {
  await counter.refuse(SHIFT, { code: 500, message: '系统繁忙' });
  void counter.open('//staff/main_handover', {});
  await expect(app.getByRole('alert')).toContainText('系统繁忙');
  // Without its figures the shift must not be handed over.
  await expect(button(app, '交班')).toBeHidden();
  await button(app, '重试').click();

  await counter.fail('retail_staff_channel/handover_and_print');
  await button(app, '交班').click();
  await expect(app.getByText('网络连接失败，请检查网络后重试')).toBeVisible();
  await button(app, '交班').click();
  await expect(app.getByText('打印成功')).toBeVisible();
});

test('row, report and reprinted ticket agree, however late the answers come', async ({ counter, app }) => {
  void counter.open('//staff/handover_record');
  await button(app, '重打交班小票').waitFor();
  // Both picks below are made before the first of them is answered, and the reprint is asked for
  // in the same gap.
  await counter.delay(SHIFT, 600);
  await records(app).nth(1).getByRole('button').click();
  const picked = records(app).nth(2).getByRole('button');
  await picked.click();
  await button(app, '重打交班小票').click();
  // Outlasts the delay of 600, so that a late answer for the record picked first could do its
  // damage before the checks.
  await new Promise((resolve) => setTimeout(resolve, 700));

  const total = (await picked.locator('strong').textContent())?.replace('￥ ', '');
  await expect(figure(app, '营收金额', '实收金额')).toContainText(String(total));
  await expect(app.locator('[aria-current]')).toHaveText(String(await picked.textContent()));
  const asked = await askedShifts(counter);
  // One request for the record shown at first and one for each pick; the last of them names the
  // shift that must be printed.
  expect(asked).toHaveLength(3);
  expect(await sentIds(counter, 're_print_staff')).toEqual([BigInt(String(asked[2]))]);
  const tracked = await counter.calls('retail_native_channel');
  expect(tracked.filter(({ args }) => JSON.stringify(args).includes('"staff_home"'))).toHaveLength(1);
});

test('records, page and time range stay together when a refresh fails', async ({ page, counter, app }) => {
  void counter.open('//staff/handover_record');
  // `aria-setsize` carries the number of records loaded so far, so a row with 30 proves that a
  // second page was added to the first 20.
  const rowOf = (count: number) => app.locator(`[aria-setsize="${count}"]`).first();
  const list = app.locator('main').first();
  await expect(rowOf(20)).toBeVisible();
  await pull(page, list, 'end');
  await expect(rowOf(30)).toBeAttached();

  await counter.refuse(RECORDS, { code: 500, message: '系统繁忙' });
  await pull(page, list, 'top');
  await expect(app.getByRole('alert')).toHaveText('页面未刷新：系统繁忙');
  await pull(page, list, 'end');
  const pages = async () =>
    (await counter.calls('qel_net_plugin'))
      .map(({ args }) => args as { path: string; params: { pageNo: number } })
      .filter(({ path }) => path === RECORDS)
      .map(({ params }) => params.pageNo);
  // Page 1 in third place is the refused refresh. The next pull asks for page 3, so the failure
  // has not set the paging back, and the 30 records stay.
  await expect.poll(pages).toEqual([1, 2, 1, 3]);
  await expect(rowOf(30)).toBeAttached();

  await button(app, '筛选').click();
  await app.getByRole('radio', { name: '今天' }).click();
  await button(app, '确定').click();
  await expect(app.getByText('暂无数据')).toHaveCount(2);
  await expect(button(app, '今天')).toBeVisible();
  await expect(button(app, '重打交班小票')).toBeHidden();
});
