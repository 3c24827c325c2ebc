/*
 * Computes the next state as a report is requested, its kind is found, and it arrives or fails. A
 * failure keeps the response that is there.
 */
import { copyWith, reducerTable } from '@/toolkit/page_store';
import { DailyReportAction } from './daily_report_action';
import type { DailyReportState } from './daily_report_state';

/**
 * A kind still null counts like a business day and clears the response; for a report by date,
 * spreading `false` adds nothing.
 */
export const dailyReportReducers = reducerTable<DailyReportState>()
  .on(DailyReportAction.loading, (state) =>
    // A business day loads again once its bill is closed: nobody may confirm that one again.
    copyWith(state, { isLoading: true, error: null, ...(!state.isDetailReport && { response: null }) }),
  )
  .on(DailyReportAction.sourceFound, (state, isDetailReport) =>
    state.isDetailReport === isDetailReport ? state : copyWith(state, { isDetailReport, response: null }),
  )
  .on(DailyReportAction.loaded, (state, { dateStr, response }) =>
    copyWith(state, { dateStr, response, isLoading: false }),
  )
  .on(DailyReportAction.loadFailed, (state, error) => copyWith(state, { error, isLoading: false }));
