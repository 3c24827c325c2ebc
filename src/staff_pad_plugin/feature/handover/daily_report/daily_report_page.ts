import { page } from '@/toolkit/page_store';
import { dailyReportEffects } from './daily_report_effect';
import { DailyReportState, dailyReportReducers, report } from './daily_report_state';
import { DailyReportView } from './daily_report_view';
import { NewDailyReportView } from './new_daily_report_view';

const dailyReport = {
  initState: ({ args }: { args: object }) => new DailyReportState(args),
  loads: [report],
  reducers: dailyReportReducers,
  effects: dailyReportEffects,
};

/** The report of a day, opened by its route. */
export const DailyReportPage = page({ ...dailyReport, view: DailyReportView });

/** The report of a day in the handover's tab, where the business day is closed. */
export const NewDailyReportPage = page({ ...dailyReport, view: NewDailyReportView });
