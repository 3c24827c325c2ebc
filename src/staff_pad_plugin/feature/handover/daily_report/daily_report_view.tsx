import { LoadFailed } from '@/common_plugin/widget/load_failed/load_failed';
import type { ViewProps } from '@/toolkit/page_store';
import { ReportFrame } from '../../../common/widget/report_frame';
import { DailyReportAction } from './daily_report_action';
import { DailyReportCards } from './daily_report_cards';
import { type DailyReportState, today } from './daily_report_state';
import { ReportButton } from './report_button';
import { ReportDate } from './report_date';

/** The day as three cards of rows; only today's can be printed. */
export function DailyReportView({ state, dispatch }: ViewProps<DailyReportState>) {
  const { dateStr, response, error, isLoading } = state;
  const printButton = (
    <ReportButton title="打印" isReady={!isLoading} onPressed={() => dispatch(DailyReportAction.print())} />
  );
  return (
    <ReportFrame actions={response && dateStr === today() && printButton}>
      <ReportDate state={state} dispatch={dispatch} />
      {response || error === null ? (
        <DailyReportCards response={response} />
      ) : (
        <LoadFailed message={error} onRetry={() => dispatch(DailyReportAction.load(dateStr))} />
      )}
    </ReportFrame>
  );
}
