import { mayBeDone, UnansweredError } from '@/common_plugin/service/unanswered';
import { DailyReportService } from '@/staff_common_plugin/feature/handover/service/daily_report_service';

export interface BusinessDay {
  billNo: string | null;
  /** When it was closed. */
  queryDate: string;
}

/** Its closing was not answered: it may be closed, and then no page leads to its bill any more. */
let unanswered: BusinessDay | null = null;

/** What the next confirmation is for: the day that runs, but first the one that may be closed. */
export const dayToClose = (running: BusinessDay) => unanswered ?? running;

/** What the first try has closed isn't closed again: then another day runs. */
const confirm = async ({ billNo }: BusinessDay, isSecondTry: boolean) =>
  (await DailyReportService.confirmDailyReportDetail(billNo)) ||
  (isSecondTry && (await DailyReportService.handDailyReportDetail()).bizBillNo !== billNo);

/** False when the server has not closed the day. */
export async function closeBusinessDay(day: BusinessDay): Promise<boolean> {
  const isSecondTry = day === unanswered;
  unanswered = day;
  try {
    const isClosed = await mayBeDone(confirm(day, isSecondTry), '是否已日结，再试即可确定');
    unanswered = null;
    return isClosed;
  } catch (error) {
    if (!(error instanceof UnansweredError)) unanswered = null;
    throw error;
  }
}
