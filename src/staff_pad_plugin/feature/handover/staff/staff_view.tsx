import { LoadedView } from '@/common_plugin/load';
import type { ViewProps } from '@/toolkit/page_store';
import { PlaceHolderStaff } from '../../../common/widget/place_holder_staff';
import { ReportFrame } from '../../../common/widget/report_frame';
import { StaffBar } from './staff_bar';
import { StaffReport } from './staff_report';
import type { StaffState } from './staff_state';

export const StaffView = ({ state, dispatch }: ViewProps<StaffState>) => (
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
      <ReportFrame actions={<StaffBar isStaffMainView={state.isStaffMainView} dispatch={dispatch} />}>
        <StaffReport response={response} isRunning={state.isStaffMainView} columns={state.columnItems} />
      </ReportFrame>
    )}
  </LoadedView>
);
