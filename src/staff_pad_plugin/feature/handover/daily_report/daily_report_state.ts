import { loads } from '@/common_plugin/load';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { DailyReportService } from '@/staff_common_plugin/feature/handover/service/daily_report_service';
import { int } from '@/toolkit/model';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  pageState,
  payload,
  reducerTable,
} from '@/toolkit/page_store';

export const today = () => DateFormatUtils.toDate(new Date());

/** The report of a date, as "2026-05-01". A shop with business days has only today's. */
export const report = loads('report', async ({ dispatch }: EffectContext<unknown>, date: string) => {
  const { currentReportType } = await DailyReportService.getSubDailyReportType();
  const isDetailReport = currentReportType === 0;
  dispatch(DailyReportAction.sourceFound(isDetailReport));
  return isDetailReport
    ? DailyReportService.queryDailyReportDetail(date)
    : DailyReportService.handDailyReportDetail();
});

export class DailyReportState extends pageState('DailyReportPage', { isWangShop: int.or(0) }) {
  report = report.initial(today());
  /** True for a report by date, false for one of a business day, null until the server has told. */
  isDetailReport: boolean | null = null;
  /** Whether the date was today's when it was chosen: at midnight the report stays that of the day. */
  isToday = true;
}

export const DailyReportAction = actionTypes('DailyReportAction', {
  sourceFound: payload<boolean>(),
  dateChosen: payload<string>(),
  /** Lets the user choose a date, beside the element that he has tapped. */
  selectDate: payload<Element>(),
  print: payload(),
  /** Confirms the business day's bill after a question, and prints it. True has the host log the clerk out. */
  confirm: payload<boolean>(),
});

export const dailyReportReducers = reducerTable<DailyReportState>()
  .on(DailyReportAction.sourceFound, (state, isDetailReport) => copyWith(state, { isDetailReport }))
  .on(DailyReportAction.dateChosen, (state, date) => copyWith(state, { isToday: date === today() }));
