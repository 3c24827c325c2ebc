/*
 * Plays the closing of business days against `demoHost`, with lost, failed and refused calls, and
 * checks which bills are confirmed and which receipts are printed. The order of the calls sent
 * matters as much as their number: a day must be closed once, its receipt must not get lost, and a
 * page opened later must carry on what an earlier one left. The question to the clerk is mocked
 * and answered with yes unless a test says otherwise.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CupertinoDialog } from '@/common_plugin/widget/ui_kits/cupertino_dialog';
import { demoHost } from '@/counter/demo_host';
import { DailyReportService } from '@/staff_common_plugin/feature/handover/service/daily_report_service';
import { startPage } from '@/toolkit/page_store';
import { NewDailyReportPage } from './daily_report_page';
import { DailyReportAction, report, today } from './daily_report_state';

const CONFIRM = 'korvex.retail.trademanager.update.bizdailyreportconfirm/1.0.0';
const REPORT = 'korvex.retail.trademanager.create.bizdailyreport/1.0.0';
const PRINT = 'retail_printer_channel/sync_business_print';

const ask = vi.spyOn(CupertinoDialog, 'show');

beforeEach(() => void ask.mockResolvedValue(true));

async function openReport() {
  const page = startPage(NewDailyReportPage);
  await vi.waitFor(() => expect(page.state.report.value).not.toBeNull());
  // Read at the opening, so it still names that day's bill after the page has loaded the next one.
  return {
    page,
    billNo: page.state.report.value?.bizBillNo,
    confirm: (isLoginOut = false) => page.dispatch(DailyReportAction.confirm(isLoginOut)),
  };
}

/**
 * Moves only the date, as fake timers aren't switched on; `vi.waitFor` goes on polling in real
 * time.
 */
const later = (hours: number) => void vi.setSystemTime(Date.now() + hours * 3_600_000);
afterEach(() => void vi.useRealTimers());

it.each(['the same page', 'the page of the next day'])(
  'prints the receipt of a day whose closing was not answered, from %s, and closes no other',
  async (where) => {
    const counter = demoHost();
    const page = await openReport();
    counter.lose(CONFIRM);
    await expect(page.confirm()).rejects.toThrow('是否已日结');
    const { confirm } = where === 'the same page' ? page : await openReport();
    await confirm();
    const { billNo } = page;
    // Both tries name the same bill. The second one settles the day that was left without an
    // answer, and the next day isn't touched.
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
  // An explicit false differs from the failure before it: the day is known to be open, so the
  // message no longer asks whether it was closed.
  counter.answer(CONFIRM, false);
  await expect(confirm()).rejects.toThrow('日结未确认，请重新进入页面后再试');
  expect(await counter.sent(PRINT)).toEqual([]);
});

it('closes only the day that the clerk was asked about', async () => {
  const counter = demoHost();
  const { page, billNo, confirm } = await openReport();
  ask.mockResolvedValueOnce(false);
  await confirm();
  expect(await counter.sent(CONFIRM)).toEqual([]);

  // While the question is open, the day is closed from elsewhere and the page moves on to the next
  // bill. The yes must still count for the first bill only.
  ask.mockImplementationOnce(async () => {
    await DailyReportService.confirmDailyReportDetail(billNo ?? null);
    await page.dispatch(report.reload());
    return true;
  });
  await expect(confirm()).rejects.toThrow('日结未确认，请重新进入页面后再试');
  // The first of the two was sent by the mock above, the second by `confirm`; the next day's bill
  // is in neither.
  expect(await counter.sent(CONFIRM)).toEqual([{ biz_bill_no: billNo }, { biz_bill_no: billNo }]);
});

/** The printer refuses the first day's receipt; what is printed after that, as bill and "isLoginOut". */
async function closeWithoutReceipt() {
  const counter = demoHost();
  const first = await openReport();
  counter.fail(PRINT);
  await first.confirm(true);
  await vi.waitFor(async () =>
    expect(await counter.toasts()).toEqual([expect.stringContaining('已日结，但小票未打印')]),
  );
  const second = await openReport();
  // Forgets the question asked for the first day but keeps the answer yes, so later checks count
  // only what follows.
  ask.mockClear();
  const printed = async () => {
    const receipts = (await counter.sent(PRINT)) as { params: { billNo: string; isLoginOut: string } }[];
    // Skips the first attempt, which the printer refused above.
    return receipts.slice(1).map(({ params }) => [params.billNo, params.isLoginOut]);
  };
  const closed = async () =>
    ((await counter.sent(CONFIRM)) as { biz_bill_no: string }[]).map((sent) => sent.biz_bill_no);
  return { counter, first: first.billNo, second: second.billNo, confirm: second.confirm, printed, closed };
}

it.each([
  ['确定日结, soon after', 0.9, true, '1'],
  ['打印, soon after', 0.9, false, '0'],
  ['打印, on the next evening', 20, false, '0'],
])('only prints a receipt that is owed: %s', async (_press, hours, isLoginOut, sentLoginOut) => {
  const { counter, first, confirm, printed, closed } = await closeWithoutReceipt();
  // 0.9 hours are 54 minutes, within the hour in which 确定日结 counts as another try. 打印 counts as
  // one at any time, hence the row with 20 hours.
  later(hours);
  counter.fail(PRINT);
  await confirm(isLoginOut);
  expect((await counter.toasts()).at(-1)).toContain('上次日结小票未打印：');
  await confirm(isLoginOut);
  expect((await counter.toasts()).at(-1)).toBe('上次日结小票：打印成功');
  // One refused and one successful attempt, both for the first day; the clerk is logged out only
  // if he pressed 确定日结.
  expect(await printed()).toEqual([
    [first, sentLoginOut],
    [first, sentLoginOut],
  ]);
  expect(await closed()).toEqual([first]);
  expect(ask).not.toHaveBeenCalled();
});

it('closes the next day, too, while the printer is broken, and prints all that is owed once it works', async () => {
  const { counter, first, second, confirm, printed, closed } = await closeWithoutReceipt();
  const firstDate = today();
  // Beyond the hour, 确定日结 closes the day shown as well and doesn't just repeat the old receipt.
  later(24);
  counter.fail(PRINT);
  counter.fail(PRINT);
  await confirm(true);
  expect(ask).toHaveBeenCalledOnce();
  expect(await closed()).toEqual([first, second]);
  // Only the last receipt may log the clerk out, or the ones after it would stay unprinted.
  const both = [
    [first, '0'],
    [second, '1'],
  ];
  expect(await printed()).toEqual(both);
  const third = await openReport();
  await third.confirm(true);
  // The second day was ended just now, so this press is another try for both receipts and leaves
  // the third day open: the bills closed remain two.
  expect(await printed()).toEqual([...both, ...both]);
  expect(await closed()).toHaveLength(2);
  // The page was open since the evening before.
  expect(await counter.sent(PRINT)).toMatchObject(
    [firstDate, firstDate, today(), firstDate, today()].map((queryDate) => ({ params: { queryDate } })),
  );
});

it('leaves a receipt that is owed to the store whose day it was', async () => {
  const { counter, first, second, printed, closed } = await closeWithoutReceipt();
  await counter.set('store', 41002);
  await (await openReport()).confirm(true);
  expect(await closed()).toEqual([first, second]);
  // The receipt owed by the other store is neither printed nor lost; it comes out below, once that
  // store is set again.
  expect(await printed()).toEqual([[second, '1']]);
  await counter.set('store', 41001);
  await (await openReport()).confirm(true);
  expect(await closed()).toHaveLength(2);
  expect((await printed()).slice(1)).toEqual([[first, '1']]);
});

it('keeps no day open while the printer hangs, and prints each receipt once', async () => {
  const { counter, first, second, confirm, printed, closed } = await closeWithoutReceipt();
  later(24);
  let endPrinting = () => {};
  const hanging = new Promise<void>((resolve) => {
    endPrinting = resolve;
  });
  await counter.alter(PRINT, () => hanging);
  const ended = confirm(true);
  // The first receipt hangs at the printer, yet both days are closed already, since printing
  // starts only after the last closing.
  await vi.waitFor(async () => expect(await printed()).toEqual([[first, '0']]));
  expect(await closed()).toEqual([first, second]);
  // Pressed again while the first print is still pending; neither receipt may be sent twice for
  // that.
  const again = confirm(true);
  endPrinting();
  await Promise.all([ended, again]);
  expect(await printed()).toEqual([
    [first, '0'],
    [second, '1'],
  ]);
  expect(await closed()).toHaveLength(2);
});

it('closes on the next evening the day that runs, also when the closing before it was not answered', async () => {
  const counter = demoHost();
  const first = await openReport();
  counter.lose(CONFIRM);
  await expect(first.confirm(true)).rejects.toThrow('是否已日结');
  // The next page shows a new bill, while the first day still waits for an answer about its
  // closing.
  later(20);
  const second = await openReport();
  // Neither refusal says that the day was not closed.
  for (let times = 2; times > 0; times--) counter.refuse(CONFIRM, { code: 400, message: '该日结单已确认' });
  // Makes the first press end in an error; the second press has to finish both days without losing
  // the first receipt.
  counter.refuse(REPORT, { code: 500, message: '系统繁忙' });
  await expect(second.confirm(true)).rejects.toThrow('系统繁忙');
  await second.confirm(true);
  await vi.waitFor(async () =>
    expect(await counter.sent(PRINT)).toMatchObject([
      { params: { billNo: first.billNo, isLoginOut: '0' } },
      { params: { billNo: second.billNo, isLoginOut: '1' } },
    ]),
  );
  expect((await openReport()).billNo).not.toBe(second.billNo);
});
