import { stillOpen } from '@/common_plugin/service/send_once';
import { mayBeDone, UnansweredError } from '@/common_plugin/service/unanswered';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { sayError } from '@/common_plugin/utils/say_reply';
import { ServiceError } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { DailyReportService } from '@/staff_common_plugin/feature/handover/service/daily_report_service';
import { joinRuns } from '@/toolkit/join_runs';
import type { Id } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';
import { printDailyReport } from './print_daily_report';

/** A business day that the clerk has ended: the server closes it, and then its receipt is printed. */
export interface EndedDay {
  /** The store whose day it was: the tablet may have gone to another one since. */
  readonly shopId: Id | null;
  readonly billNo: string | null;
  /** When he pressed the button. */
  readonly at: number;
  /** Whether the host logs him out with the receipt. */
  readonly isLoginOut: boolean;
  /** False also while nobody has answered: then it may be closed all the same. */
  isClosed: boolean;
}

/** The latest last. They stay until their receipt is printed, as no page leads to the bill of a closed day. */
let unfinished: readonly EndedDay[] = [];

export const unfinishedDays = (of: Id | null) => unfinished.filter(({ shopId }) => shopId === of);

/** The server need not number its days. */
const nameOf = ({ shopId, billNo }: EndedDay) => `${shopId} ${billNo}`;

const without = (day: EndedDay) => unfinished.filter((other) => nameOf(other) !== nameOf(day));

/** Fails unless the day is closed then. */
export async function closeBusinessDay(day: EndedDay) {
  const others = without(day);
  const isSecondTry = others.length < unfinished.length;
  unfinished = [...others, day];
  try {
    day.isClosed = await mayBeDone(confirm(day, isSecondTry), '是否已日结，再试即可确定');
    if (!day.isClosed) throw new ServiceError({ message: '日结未确认，请重新进入页面后再试' });
  } catch (error) {
    if (!(error instanceof UnansweredError)) unfinished = without(day);
    throw error;
  }
}

async function confirm({ billNo }: EndedDay, isSecondTry: boolean) {
  const answer = DailyReportService.confirmDailyReportDetail(billNo);
  // What the first try has closed isn't closed again, and may be refused: then another day runs.
  const isClosedBefore =
    isSecondTry &&
    !(await answer.catch(() => false)) &&
    (await DailyReportService.handDailyReportDetail().catch(stillOpen)).bizBillNo !== billNo;
  return isClosedBefore || answer;
}

interface Printing {
  isLoginOut: boolean;
  /** The page shows the day after it. */
  isEarlier: boolean;
}

export const printReceipt = joinRuns(
  (_: Anchor, day: EndedDay, __: Printing) => nameOf(day),
  async (anchor, day, { isLoginOut, isEarlier }) => {
    // Another press of the button may have printed it meanwhile.
    if (!unfinished.includes(day)) return;
    try {
      const reply = await printDailyReport({
        type: 'biz-daily-report-receipt',
        billNo: day.billNo,
        queryDate: DateFormatUtils.toDate(day.at),
        isLoginOut: isLoginOut ? '1' : '0',
      });
      unfinished = without(day);
      KQToast.show(anchor, reply && (isEarlier ? `上次日结小票：${reply}` : reply));
    } catch (error) {
      sayError(anchor, error, isEarlier ? '上次日结小票未打印：' : '已日结，但小票未打印：');
    }
  },
);
