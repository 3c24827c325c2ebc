/*
 * Sends a receipt to the host's printer and counts the print as an event, without waiting for that
 * count.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailPrinterChannel } from '@/common_plugin/service/channel/retail_printer_channel';
import { today } from './daily_report_state';

type Receipt = Parameters<typeof RetailPrinterChannel.printDailyReport>[0];

export function printDailyReport(receipt: Pick<Receipt, 'queryDate'> & Partial<Receipt>) {
  void EventTracker.trackEvent('retail_handover_print_daily_count', {
    eventName: '打印日结小票',
    eventParam: { is_today: receipt.queryDate === today() },
  });
  // The caller's fields come last and replace the defaults: given just a `queryDate`, the type
  // stays 'daily-report-receipt'.
  return RetailPrinterChannel.printDailyReport({
    type: 'daily-report-receipt',
    billNo: null,
    isLoginOut: null,
    ...receipt,
  });
}
