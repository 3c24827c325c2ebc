/*
 * Drives the daily report in a browser: closing the day, failing to close it, printing another
 * day, coming back from the background, and the page opened by its own route. A test sets the
 * counter's settings and faults, works the app through its frame, then compares the screen with
 * the calls the host recorded. `printed` and `bills` reread that growing record, so their expected
 * lists hold everything since the test began. Days come from the test's own clock through
 * `dayBefore` and `dateText`, both for choosing and for checking.
 */
import type { FrameLocator } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { button, expect, test } from './counter';

const api = (name: string) => `korvex.retail.trademanager.${name}`;
const confirmation = api('update.bizdailyreportconfirm/1.0.0');
const dayReport = api('query.querydailyreportdetail/2.0.0');

/** A figure of the report with what stands in its cell. */
const figure = (app: FrameLocator, title: string) => app.getByText(title, { exact: true }).locator('../..');

/**
 * A print that the host failed is in the list too, so a failed try and its repetition give two
 * entries with the same `billNo`.
 */
const printed = async (counter: CounterCalls) => {
  const calls = await counter.calls('retail_printer_channel');
  return calls.map(({ args }) => (args as { params: Record<string, string | null> }).params);
};

/** Both buttons end the day, and ask first. */
async function closeDay(app: FrameLocator, title: string) {
  await button(app, title).click();
  await app.getByRole('alertdialog').getByRole('button', { name: '确定日结' }).click();
}

/**
 * The number is read from the reply as text. A matching call whose reply has no number still
 * counts, as undefined, so the length is that of the calls. Asking twice for the same open day
 * repeats its number.
 */
const bills = async (counter: CounterCalls) => {
  const calls = await counter.calls('qel_net_plugin');
  const created = calls.filter(({ args }) => JSON.stringify(args).includes('create.bizdailyreport'));
  return created.map(({ reply }) => /"biz_bill_no":"(\w+)"/.exec(String(reply))?.[1]);
};

/**
 * Goes year, month, day, since the length of the month depends on the first two. The distance is
 * read anew after each key, so a wheel that shifts meanwhile is still brought home. From 1 May to
 * 30 April, the month takes one ArrowDown and the day 29 times ArrowUp.
 */
async function turnTo(app: FrameLocator, date: Date) {
  const parts = { 年: date.getFullYear(), 月: date.getMonth() + 1, 日: date.getDate() };
  for (const [unit, wanted] of Object.entries(parts)) {
    const wheel = app.getByRole('spinbutton', { name: unit });
    const distance = async () => wanted - Number(await wheel.getAttribute('aria-valuenow'));
    for (let left = await distance(); left !== 0; left = await distance()) {
      await wheel.press(left > 0 ? 'ArrowUp' : 'ArrowDown');
    }
  }
}

/**
 * `Date` carries a day below 1 into the month before: on 1 March, one day back is day 0, the last
 * of February.
 */
const dayBefore = (days: number) => {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() - days);
};
/**
 * The Swedish locale writes year-month-day, such as 2024-03-09, in local time; `toISOString` would
 * give the UTC day, which can be another one around midnight.
 */
const dateText = (date: Date) => date.toLocaleDateString('sv-SE');

test('a manager closes the business day', async ({ counter, app, page }) => {
  await page.getByRole('navigation').getByRole('button', { name: '交接班', exact: true }).click();
  await app.getByRole('radio', { name: '日结' }).click();
  await expect(figure(app, '订单笔数')).toHaveText('订单笔数15');

  // Cancelling must end nothing at either button. The dialog has to be gone before the next round,
  // or its successor could be mistaken for it.
  for (const title of ['打印', '确定日结']) {
    await button(app, title).click();
    await app.getByRole('alertdialog').getByRole('button', { name: '取消' }).click();
    await expect(app.getByRole('alertdialog')).toBeHidden();
  }
  expect(await printed(counter)).toEqual([]);

  await closeDay(app, '确定日结');
  await expect(figure(app, '订单笔数')).toHaveText('订单笔数0');
  // The 0 on the screen shows that the new day has been loaded, so both numbers are there by now:
  // the closed day's, then the new one's.
  const [closed, opened, ...others] = await bills(counter);
  expect(others).toEqual([]);
  expect(opened).not.toBe(closed);
  expect(await printed(counter)).toEqual([
    {
      type: 'biz-daily-report-receipt',
      billNo: closed,
      isLoginOut: '1',
      queryDate: dateText(dayBefore(0)),
      buLpnId: null,
    },
  ]);
  await expect(page.getByRole('article', { name: '营业日报' })).toContainText(String(closed));
});

test('a business day that is not confirmed prints nothing, and says so', async ({ counter, app }) => {
  void counter.open('//staff/main_handover', { tabType: 'daily_report' });
  // A refusal and a failed request are told apart by their messages, but neither may print or
  // begin a new day. Each fault is used up by one call: the third `closeDay` is confirmed without
  // a reset.
  await counter.answer(confirmation, false);
  await closeDay(app, '打印');
  await expect(app.getByText('日结未确认')).toBeVisible();
  await counter.fail(confirmation);
  await closeDay(app, '打印');
  await expect(app.getByText('网络连接失败')).toBeVisible();
  expect(await printed(counter)).toEqual([]);
  expect(await bills(counter)).toHaveLength(1);

  // Now only the printing fails. The day is closed all the same, so the figures start at 0 and the
  // receipt still owed is that of the closed bill.
  await counter.fail('retail_printer_channel/sync_business_print');
  await closeDay(app, '打印');
  await expect(app.getByText('已日结，但小票未打印')).toBeVisible();
  await expect(figure(app, '订单笔数')).toHaveText('订单笔数0');
  const [closed, running] = await bills(counter);
  expect(await printed(counter)).toMatchObject([{ isLoginOut: '0', billNo: closed }]);

  // The next tap, whichever, prints what is missing, and leaves the new day open.
  await app.getByRole('radio', { name: '交班' }).click();
  await app.getByRole('radio', { name: '日结' }).click();
  // No dialog comes up this time. The receipt goes out as first asked for, with `isLoginOut` '0'
  // from 打印, although 确定日结 is pressed. Once nothing is owed, the same button asks again.
  await button(app, '确定日结').click();
  await expect(app.getByText('上次日结小票：打印成功')).toBeVisible();
  expect(await printed(counter)).toMatchObject([{ billNo: closed }, { isLoginOut: '0', billNo: closed }]);
  expect(new Set(await bills(counter))).toEqual(new Set([closed, running]));
  await button(app, '确定日结').click();
  await expect(app.getByRole('alertdialog')).toBeVisible();
});

test('a manager prints the report of yesterday', async ({ counter, app }) => {
  await counter.set('dailyReportType', 0);
  void counter.open('//staff/main_handover', { tabType: 'daily_report' });
  const date = (days: number) => button(app, `日期 ${dateText(dayBefore(days))}`);
  // The button is found by the date it shows, so the caller has to name that as well. The short
  // timeout lets `toPass` try again soon.
  const choose = async (shown: number, wanted: number) => {
    // Right after the last choice, the date still takes a tap for the second one of a double tap.
    await expect(async () => {
      await date(shown).dblclick();
      await expect(app.getByRole('dialog')).toBeVisible({ timeout: 500 });
    }).toPass();
    await turnTo(app, dayBefore(wanted));
    await button(app, '确定').click();
  };
  await expect(figure(app, '订单笔数')).toHaveText('订单笔数15');

  await counter.set('PERM_HAND_OVER_DAILY_RECORD', false);
  await date(0).click();
  await expect(app.getByText('没有查看日结记录权限')).toBeVisible();
  await counter.set('PERM_HAND_OVER_DAILY_RECORD', true);
  await expect(app.getByText('没有查看日结记录权限')).toBeHidden();

  // No figures of another day stand under the date that was chosen.
  await counter.fail(dayReport);
  // The date moves on although its figures failed to load; without figures there is nothing to
  // print until the retry succeeds.
  await choose(0, 1);
  await expect(app.getByRole('alert')).toContainText('网络连接失败');
  await expect(date(1)).toBeVisible();
  await expect(button(app, '打印')).toBeHidden();
  await button(app, '重试').click();
  await expect(figure(app, '首单时间')).toContainText(dateText(dayBefore(1)).slice(5));

  // A late one doesn't replace what was chosen after it.
  await counter.delay(dayReport, 1000);
  await choose(1, 2);
  await choose(2, 1);
  await expect(date(1)).toBeVisible();
  await expect(figure(app, '首单时间')).toContainText(dateText(dayBefore(1)).slice(5));
  // Gives the delayed answer for two days ago time to arrive before looking again; checking at
  // once would pass even if it replaced the figures later.
  await app.locator('body').evaluate(() => new Promise((resolve) => setTimeout(resolve, 1000)));
  await expect(date(1)).toBeVisible();
  await button(app, '打印').click();
  await expect(app.getByText('打印成功')).toBeVisible();
  expect(await printed(counter)).toMatchObject([
    { type: 'daily-report-receipt', billNo: null, queryDate: dateText(dayBefore(1)) },
  ]);
});

test('shows what was sold while the app was in the background', async ({ counter, app }) => {
  void counter.open('//staff/main_handover', { tabType: 'daily_report' });
  await expect(figure(app, '订单笔数')).toHaveText('订单笔数15');
  await counter.lifecycle('inactive');
  // The change edits the reply in place and returns nothing, so `alterIn` passes on the edited
  // reply.
  await counter.alter(api('create.bizdailyreport/1.0.0'), (reply) => {
    reply.daily_report_order_d_t_o.count = 16;
  });
  await counter.lifecycle('resumed');
  await expect(figure(app, '订单笔数')).toHaveText('订单笔数16');

  // A refresh that fails leaves the last figures standing, as they are still of the same day.
  await counter.fail(api('create.bizdailyreport/1.0.0'));
  await counter.lifecycle('inactive');
  await counter.lifecycle('resumed');
  await expect(app.getByText('网络连接失败')).toBeVisible();
  await expect(figure(app, '订单笔数')).toHaveText('订单笔数16');
  await expect(app.getByText(' 至 ')).toBeVisible();
});

test('the page of its own prints only what is of today', async ({ counter, app }) => {
  await counter.set('dailyReportType', 0);
  await counter.delay(dayReport, 1000);
  void counter.open('//staff/daily_report');
  await expect(app.getByRole('status', { name: '加载中' })).toBeVisible();
  await expect(app.getByText('收款金额小计')).toBeVisible();
  await expect(button(app, '打印')).toBeVisible();
  await app.getByRole('button', { name: '日期' }).click();
  await turnTo(app, dayBefore(1));
  await button(app, '确定').click();
  // Unlike the tab in the test of yesterday's report, this page offers no printing for an earlier
  // day.
  await expect(button(app, '打印')).toBeHidden();
});
