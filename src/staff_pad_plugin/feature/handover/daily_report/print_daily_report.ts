import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailPrinterChannel } from '@/common_plugin/service/channel/retail_printer_channel';
import { sayError } from '@/common_plugin/utils/say_reply';
import { KQToast } from '@/qelkitplugins_ui';
import { joinRuns } from '@/toolkit/join_runs';
import type { Anchor } from '@/toolkit/page_container';
import { today } from './daily_report_state';

type Receipt = Parameters<typeof RetailPrinterChannel.printDailyReport>[0];

export function printDailyReport(receipt: Pick<Receipt, 'queryDate'> & Partial<Receipt>) {
  void EventTracker.trackEvent('retail_handover_print_daily_count', {
    eventName: '打印日结小票',
    eventParam: { is_today: receipt.queryDate === today() },
  });
  return RetailPrinterChannel.printDailyReport({
    type: 'daily-report-receipt',
    billNo: null,
    isLoginOut: null,
    ...receipt,
  });
}

/** Of a business day that is closed: nothing but this leads to its bill any more. */
let unprinted: Omit<Receipt, 'type'> | null = null;

const print = joinRuns(async (anchor: Anchor, receipt: Omit<Receipt, 'type'>, isEarlier: boolean) => {
  try {
    const reply = await printDailyReport({ type: 'biz-daily-report-receipt', ...receipt });
    if (unprinted === receipt) unprinted = null;
    KQToast.show(anchor, reply && (isEarlier ? `上次日结小票：${reply}` : reply));
  } catch (error) {
    sayError(anchor, error, '已日结，但小票未打印：');
  }
});

/** Prints the receipt of a day that is closed, and keeps it until the printer has taken it. */
export function printClosedDay(anchor: Anchor, receipt: Omit<Receipt, 'type'>, isEarlier: boolean) {
  unprinted = receipt;
  return print(anchor, receipt, isEarlier);
}

/** Prints what was kept; null when there is nothing. */
export const printKept = (anchor: Anchor) => unprinted && print(anchor, unprinted, true);
