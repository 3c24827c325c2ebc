/*
 * Shows the shift held in the state: a placeholder goes to `LoadedView` for the time without a
 * reply, and the report with its action bar is built from the reply.
 */
import { LoadedView } from '@/common_plugin/load';
import type { ViewProps } from '@/toolkit/page_store';
import { PlaceHolderStaff } from '../../../common/widget/place_holder_staff';
import { ReportFrame } from '../../../common/widget/report_frame';
import { useReloadOnReturn } from '../../../common/widget/use_reload_on_return';
import { StaffBar } from './staff_bar';
import { StaffReport } from './staff_report';
import type { StaffState } from './staff_state';

export function StaffView({ state, dispatch }: ViewProps<StaffState>) {
  // With this flag the `shift` load asks without an id, so the report is of the shift in progress.
  const isRunning = state.isStaffMainView;
  useReloadOnReturn(state.shift, dispatch, isRunning);
  return (
    <LoadedView
      of={state.shift}
      dispatch={dispatch}
      placeholder={
        <ReportFrame>
          <PlaceHolderStaff columnItems={state.columnItems} />
        </ReportFrame>
      }
    >
      {(response) => (
        <ReportFrame actions={<StaffBar isStaffMainView={isRunning} dispatch={dispatch} />}>
          <StaffReport response={response} isRunning={isRunning} columns={state.columnItems} />
        </ReportFrame>
      )}
    </LoadedView>
  );
}
