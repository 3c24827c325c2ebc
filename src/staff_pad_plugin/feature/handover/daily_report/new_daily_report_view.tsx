/*
 * Draws the report of a day and turns its buttons into dispatched actions, keeping no state of its
 * own. The load in `state.report` decides what can be done: the buttons wait for its value, and
 * the groups below are drawn from that same value.
 */
import { LoadedView } from '@/common_plugin/load';
import type { ViewProps } from '@/toolkit/page_store';
import { ReportFrame } from '../../../common/widget/report_frame';
import { useReloadOnReturn } from '../../../common/widget/use_reload_on_return';
import { DailyReportAction, type DailyReportState } from './daily_report_state';
import { DayReportGroups, PlaceHolderDaily } from './day_report_groups';
import { ReportButton } from './report_button';
import { ReportDate } from './report_date';

/** The day as groups of figures, to print it or to close it. */
export function NewDailyReportView({ state, dispatch }: ViewProps<DailyReportState>) {
  useReloadOnReturn(state.report, dispatch);
  // Both buttons of a day not yet closed send the same confirm action, 打印 with false and 确定日结 with
  // true, so neither is a mere print.
  const close = (isLoginOut: boolean) => dispatch(DailyReportAction.confirm(isLoginOut));
  // A detail report offers printing alone, by an action that confirms nothing.
  const actions = state.isDetailReport ? (
    <ReportButton title="打印" onPressed={() => dispatch(DailyReportAction.print())} />
  ) : (
    <>
      <ReportButton title="打印" isMinor onPressed={() => close(false)} />
      <ReportButton title="确定日结" onPressed={() => close(true)} />
    </>
  );
  return (
    <ReportFrame actions={state.report.value && actions}>
      <ReportDate state={state} dispatch={dispatch} />
      <LoadedView of={state.report} dispatch={dispatch} placeholder={<PlaceHolderDaily />}>
        {(response) => <DayReportGroups response={response} isWangShop={state.isWangShop} />}
      </LoadedView>
    </ReportFrame>
  );
}
