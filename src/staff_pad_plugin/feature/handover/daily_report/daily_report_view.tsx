/*
 * Shows the report of a day as cards under a date chooser, with a print button in the frame. It
 * keeps no state of its own: the figures come from `state.report`, and taps go out through
 * `dispatch`.
 */
import { LoadedView } from '@/common_plugin/load';
import type { ViewProps } from '@/toolkit/page_store';
import { PlaceHolderReport } from '../../../common/widget/place_holder_staff';
import { ReportFrame } from '../../../common/widget/report_frame';
import { useReloadOnReturn } from '../../../common/widget/use_reload_on_return';
import { DailyReportCards } from './daily_report_cards';
import { DailyReportAction, type DailyReportState } from './daily_report_state';
import { ReportButton } from './report_button';
import { ReportDate } from './report_date';

/**
 * The real cards without a response, so that the placeholder has the same build as what replaces
 * it.
 */
const PlaceHolderCards = () => (
  <PlaceHolderReport>
    <DailyReportCards response={null} />
  </PlaceHolderReport>
);

/** The day as three cards of rows; only today's can be printed. */
export function DailyReportView({ state, dispatch }: ViewProps<DailyReportState>) {
  useReloadOnReturn(state.report, dispatch);
  const printButton = <ReportButton title="打印" onPressed={() => dispatch(DailyReportAction.print())} />;
  // The print button needs both a loaded report and a date that was today's when it was chosen.
  return (
    <ReportFrame actions={state.report.value && state.isToday && printButton}>
      <ReportDate state={state} dispatch={dispatch} />
      <LoadedView of={state.report} dispatch={dispatch} placeholder={<PlaceHolderCards />}>
        {(response) => <DailyReportCards response={response} />}
      </LoadedView>
    </ReportFrame>
  );
}
