/*
 * Checks that confirming closes the bill the clerk was asked about and no other, even when an
 * answer is lost. `closeBusinessDay` keeps an unanswered day in a module variable that outlives a
 * page and a test, so a test that loses an answer must end with an answered try.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { CupertinoDialog } from '@/common_plugin/widget/ui_kits/cupertino_dialog';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { closeBusinessDay } from './close_business_day';
import { NewDailyReportPage } from './daily_report_page';
import { DailyReportAction, report } from './daily_report_state';

const CONFIRM = 'korvex.retail.trademanager.update.bizdailyreportconfirm/1.0.0';
const PRINT = 'retail_printer_channel/sync_business_print';

const ask = vi.spyOn(CupertinoDialog, 'show');

// The clerk agrees unless a test overrides one call.
beforeEach(() => void ask.mockResolvedValue(true));

/**
 * `billNo` is read once, so it still names the first bill after the page reloads.
 */
async function openReport() {
  const page = startPage(NewDailyReportPage);
  await vi.waitFor(() => expect(page.state.report.value).not.toBeNull());
  return {
    page,
    billNo: page.state.report.value?.bizBillNo,
    confirm: () => page.dispatch(DailyReportAction.confirm(false)),
  };
}

it.each(['the same page', 'the page of the next day'])(
  'prints the receipt of a day whose closing was not answered, from %s, and closes no other',
  async (where) => {
    const counter = demoHost();
    const page = await openReport();
    counter.lose(CONFIRM);
    await expect(page.confirm()).rejects.toThrow('是否已日结');
    const { confirm } = where === 'the same page' ? page : await openReport();
    // The remembered day goes out again, even from a page that shows the next bill. Should the
    // server answer false, a different current bill tells that the first try closed it.
    await confirm();
    const { billNo } = page;
    expect(await counter.sent(CONFIRM)).toEqual([{ biz_bill_no: billNo }, { biz_bill_no: billNo }]);
    await vi.waitFor(async () => expect(await counter.sent(PRINT)).toMatchObject([{ params: { billNo } }]));
    expect((await openReport()).billNo).not.toBe(billNo);
  },
);

it('says that a day is still open when neither try has closed it', async () => {
  const counter = demoHost();
  const { confirm } = await openReport();
  counter.fail(CONFIRM);
  await expect(confirm()).rejects.toThrow('是否已日结');
  // An answered false on the second try leads to a look at the current bill; it is still the same
  // one, so the day counts as open.
  counter.answer(CONFIRM, false);
  await confirm();
  expect(await counter.toasts()).toContain('日结未确认，请重新进入页面后再试');
  expect(await counter.sent(PRINT)).toEqual([]);
});

it('closes only the day that the clerk was asked about', async () => {
  const counter = demoHost();
  const { page, billNo, confirm } = await openReport();
  ask.mockResolvedValueOnce(false);
  await confirm();
  expect(await counter.sent(CONFIRM)).toEqual([]);

  // Closes the day and loads the next report while the question is still open. The request must
  // carry the old bill all the same, and as this is a first try, its false stands.
  ask.mockImplementationOnce(async () => {
    await closeBusinessDay({ billNo: billNo ?? null, queryDate: '' });
    await page.dispatch(report.reload());
    return true;
  });
  await confirm();
  expect(await counter.sent(CONFIRM)).toEqual([{ biz_bill_no: billNo }, { biz_bill_no: billNo }]);
  expect(await counter.toasts()).toContain('日结未确认，请重新进入页面后再试');
});
