import { useEffect } from 'preact/compat';
import { LoadedView } from '@/common_plugin/load';
import { appLifecycle } from '@/toolkit/page_container';
import type { ViewProps } from '@/toolkit/page_store';
import { PlaceHolderStaff } from '../../../common/widget/place_holder_staff';
import { ReportFrame } from '../../../common/widget/report_frame';
import { StaffBar } from './staff_bar';
import { StaffReport } from './staff_report';
import { type StaffState, shift } from './staff_state';

export function StaffView({ state, dispatch }: ViewProps<StaffState>) {
  const isRunning = state.isStaffMainView;
  // The host sells while the app is in the background.
  useEffect(
    () => appLifecycle.subscribe((app) => app === 'resumed' && isRunning && dispatch(shift.reload())),
    [isRunning, dispatch],
  );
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
