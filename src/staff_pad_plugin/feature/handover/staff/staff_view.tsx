import { LoadFailed } from '@/common_plugin/widget/load_failed/load_failed';
import type { ViewProps } from '@/toolkit/page_store';
import { PlaceHolderStaff } from '../../../common/widget/place_holder_staff';
import { ReportFrame } from '../../../common/widget/report_frame';
import { StaffAction } from './staff_action';
import { StaffBar } from './staff_bar';
import { StaffReport } from './staff_report';
import type { StaffState } from './staff_state';

export function StaffView({ state, dispatch }: ViewProps<StaffState>) {
  const { response, error, columnItems, isStaffMainView } = state;
  if (error !== null) return <LoadFailed message={error} onRetry={() => dispatch(StaffAction.load())} />;
  return (
    <ReportFrame actions={response && <StaffBar isStaffMainView={isStaffMainView} dispatch={dispatch} />}>
      {response ? (
        <StaffReport response={response} isRunning={isStaffMainView} columns={columnItems} />
      ) : (
        <PlaceHolderStaff columnItems={columnItems} />
      )}
    </ReportFrame>
  );
}
