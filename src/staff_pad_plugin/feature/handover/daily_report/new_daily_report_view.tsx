import { LoadFailed } from '@/common_plugin/widget/load_failed/load_failed';
import type { ViewProps } from '@/toolkit/page_store';
import { ReportFrame } from '../../../common/widget/report_frame';
import { DailyReportAction } from './daily_report_action';
import type { DailyReportState } from './daily_report_state';
import { DayReportGroups, PlaceHolderDaily } from './day_report_groups';
import { ReportButton } from './report_button';
import { ReportDate } from './report_date';

/** The day as groups of figures, to print it or to close it. */
export function NewDailyReportView({ state, dispatch }: ViewProps<DailyReportState>) {
  const { dateStr, response, error, isDetailReport, isLoading, isWangShop } = state;
  const close = (isLoginOut: boolean) => dispatch(DailyReportAction.confirm(isLoginOut));
  const actions = isDetailReport ? (
    <ReportButton title="打印" isReady={!isLoading} onPressed={() => dispatch(DailyReportAction.print())} />
  ) : (
    <>
      <ReportButton title="打印" isMinor onPressed={() => close(false)} />
      <ReportButton title="确定日结" onPressed={() => close(true)} />
    </>
  );
  return (
    <ReportFrame actions={response && actions}>
      <ReportDate state={state} dispatch={dispatch} />
      {response ? (
        <DayReportGroups response={response} isWangShop={isWangShop} />
      ) : error === null ? (
        <PlaceHolderDaily />
      ) : (
        <LoadFailed message={error} onRetry={() => dispatch(DailyReportAction.load(dateStr))} />
      )}
    </ReportFrame>
  );
}
