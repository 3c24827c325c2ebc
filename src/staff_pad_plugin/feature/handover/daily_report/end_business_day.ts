import { CupertinoDialog } from '@/common_plugin/widget/ui_kits/cupertino_dialog';
import { KQLoading } from '@/qelkitplugins_ui';
import type { EffectContext } from '@/toolkit/page_store';
import { type DailyReportState, report, today } from './daily_report_state';
import { closeBusinessDay, type EndedDay, printReceipt, unfinishedDays } from './ended_days';

const HOUR = 3_600_000;

/**
 * Ends the business day that the page shows, or finishes what is left of the last one. Which of them the clerk means
 * follows from how far that one has come:
 *
 * | The last day                | 打印, or 确定日结 within an hour | 确定日结 later                                |
 * | --------------------------- | -------------------------------- | --------------------------------------------- |
 * | is finished                 | asks, closes the day shown       | the same                                      |
 * | may be closed: no answer    | asks, closes the last one        | asks, closes the last one, then the day shown |
 * | is closed, but has no paper | prints it                        | asks, prints it, closes the day shown         |
 *
 * Each day that is closed is printed at once. A printer that is broken keeps no day open.
 */
export async function endBusinessDay(context: EffectContext<DailyReportState>, isLoginOut: boolean) {
  const { anchor, dispatch, state } = context;
  // Another tablet may close this day while the clerk is asked: his yes isn't meant for the next one.
  const shown: EndedDay = {
    billNo: state.report.value?.bizBillNo ?? null,
    queryDate: state.report.asked,
    at: Date.now(),
    isLoginOut,
    isClosed: false,
  };
  const earlier = unfinishedDays().filter(({ billNo }) => billNo !== shown.billNo);
  const last = earlier[earlier.length - 1];
  const meansLast = last && (!isLoginOut || shown.at - last.at < HOUR);
  if (!(meansLast && last.isClosed) && !(await CupertinoDialog.show(anchor))) return;

  const meant = meansLast ? last : shown;
  const close = async (day: EndedDay) => {
    if (day.isClosed) return;
    await closeBusinessDay(day);
    void dispatch(report.load(today()));
  };
  await KQLoading.during(anchor, async () => {
    for (const day of earlier.filter((one) => one !== meant)) {
      await close(day);
      // Logged out by this one, the clerk would leave the other open.
      await printReceipt(anchor, day, { isLoginOut: false, isEarlier: true });
    }
    await close(meant);
  });
  await printReceipt(anchor, meant, {
    isLoginOut: isLoginOut && meant.isLoginOut,
    isEarlier: meant !== shown,
  });
}
