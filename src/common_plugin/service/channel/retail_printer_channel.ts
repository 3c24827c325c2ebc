import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { text } from '@/toolkit/model';

interface DailyReportPrint {
  type: string | null;
  billNo: string | null;
  /** "1" has the host log the clerk out, as at the end of a business day. */
  isLoginOut: string | null;
  queryDate: string | null;
}

const channel = hostChannel('retail_printer_channel', {
  sync_business_print: takes<{ params: DailyReportPrint & { buLpnId: null } }>().gives(text),
});

export const RetailPrinterChannel = {
  /** Prints the report of a business day; gives the host's message. */
  printDailyReport: ({ type, billNo, queryDate, isLoginOut }: DailyReportPrint) =>
    invoke(channel, 'sync_business_print', {
      params: { type, billNo, queryDate, buLpnId: null, isLoginOut },
    }),
};
