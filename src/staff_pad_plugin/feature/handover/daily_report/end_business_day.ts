import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { CupertinoDialog } from '@/common_plugin/widget/ui_kits/cupertino_dialog';
import { KQLoading } from '@/qelkitplugins_ui';
import type { EffectContext } from '@/toolkit/page_store';
import { type DailyReportState, report, today } from './daily_report_state';
import { closeBusinessDay, type EndedDay, printReceipt, unfinishedDays } from './ended_days';

const HOUR = 3_600_000;

/**
 * Ends the business day that the page shows, and what is left of earlier ones: what is open is closed, after a question,
 * and only then are the receipts printed. A printer that is broken or hangs keeps no day open.
 *
 * Where something is left, 打印, or 确定日结 within an hour, is another try of that, and leaves the day shown open.
 */
export async function endBusinessDay(context: EffectContext<DailyReportState>, isLoginOut: boolean) {
  const { anchor, dispatch, state } = context;
  // Another tablet may close this day while the clerk is asked: his yes isn't meant for the next one.
  const billNo = state.report.value?.bizBillNo ?? null;
  const shopId = await RetailAccount.getLpnId();
  const shown: EndedDay = { shopId, billNo, at: Date.now(), isLoginOut, isClosed: false };
  const earlier = unfinishedDays(shopId).filter((day) => day.billNo !== billNo);
  const last = earlier[earlier.length - 1];
  const isAnotherTry = last && (!isLoginOut || shown.at - last.at < HOUR);
  const days = isAnotherTry ? earlier : [...earlier, shown];
  const latest = isAnotherTry ? last : shown;
  if (!days.every(({ isClosed }) => isClosed) && !(await CupertinoDialog.show(anchor))) return;

  await KQLoading.during(anchor, async () => {
    for (const day of days.filter(({ isClosed }) => !isClosed)) {
      await closeBusinessDay(day);
      void dispatch(report.load(today()));
    }
  });
  for (const day of days) {
    await printReceipt(anchor, day, {
      // Logged out by an earlier one, the clerk would leave the others unprinted.
      isLoginOut: isLoginOut && day.isLoginOut && day === latest,
      isEarlier: day !== shown,
    });
  }
}
