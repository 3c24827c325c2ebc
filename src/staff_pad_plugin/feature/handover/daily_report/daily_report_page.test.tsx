/*
 * Runs the daily report page against `demoHost` to check what printing sends and which reads of
 * the report follow it. `dailyReportType` is set to 0 before the page opens, so that it loads a
 * report by date. The calls of `REPORT` are counted because a print is followed by one more read,
 * unless another date was asked for meanwhile.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { appLifecycle } from '@/toolkit/page_container';
import { PageView, startPage } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { DailyReportPage } from './daily_report_page';
import { DailyReportAction, report } from './daily_report_state';

const REPORT = 'korvex.retail.trademanager.query.querydailyreportdetail/2.0.0';

it("still prints the day's report after midnight", async () => {
  const counter = demoHost();
  onTestFinished(() => void vi.useRealTimers());
  await counter.set('dailyReportType', 0);
  const { getByRole } = render(<PageView page={DailyReportPage} />);
  const print = getByRole('button', { name: '打印' });
  await expect.element(print).toBeVisible();
  const date = getByRole('button', { name: '日期' }).element().textContent;
  // One day on, `today()` no longer gives the date on the button. The second read, after the
  // return to the app, must keep the old date, and so must the print.
  vi.setSystemTime(Date.now() + 24 * 3_600_000);
  appLifecycle.tell('inactive');
  appLifecycle.tell('resumed');
  await vi.waitFor(async () => expect(await counter.sent(REPORT)).toHaveLength(2));
  await print.click();
  expect(await counter.sent('retail_printer_channel/sync_business_print')).toMatchObject([
    { params: { queryDate: date } },
  ]);
});

it('does not read another day again that was chosen while the paper was printed', async () => {
  const counter = demoHost();
  await counter.set('dailyReportType', 0);
  const page = startPage(DailyReportPage);
  await vi.waitFor(() => expect(page.state.report.value).not.toBeNull());
  // Holds the print open long enough for the other day to be loaded before it ends.
  counter.delay('retail_printer_channel/sync_business_print', 50);
  const printed = page.dispatch(DailyReportAction.print());
  await page.dispatch(report.load('2026-12-30'));
  await printed;
  expect(page.state.report.isLoading).toBe(false);
  // One read for the opening and one for 2026-12-30; a third would be the reload after the print.
  expect(await counter.sent(REPORT)).toHaveLength(2);
});

it('shows what was sold until the paper was printed', async () => {
  const counter = demoHost();
  await counter.set('dailyReportType', 0);
  const { getByRole } = render(<PageView page={DailyReportPage} />);
  const print = getByRole('button', { name: '打印' });
  await expect.element(print).toBeVisible();
  counter.answer(REPORT, { daily_report_order_d_t_o: { count: 1234 } });
  await print.click();
  const orders = getByRole('region', { name: '订单概览' });
  await expect.element(orders).toHaveTextContent('笔数1234');
  // The third read fails, but the effect swallows the rejection and the page keeps the 1234 that
  // it had.
  counter.refuse(REPORT, { code: 500, message: '系统繁忙' });
  await print.click();
  await vi.waitFor(async () => expect(await counter.sent(REPORT)).toHaveLength(3));
  await expect.element(orders).toHaveTextContent('笔数1234');
});
