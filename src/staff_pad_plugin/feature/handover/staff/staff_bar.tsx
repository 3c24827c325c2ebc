/*
 * Offers handing over, with the records and a reminder to check the amount, on the main view, and
 * elsewhere just printing the ticket again. The actions carry nothing: `staffEffects` takes the
 * shift or its id from the state.
 */
import { KQButton, KQLinkButton } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import style from './staff_bar.module.css';
import { StaffAction } from './staff_state';

interface Props {
  isStaffMainView: boolean;
  dispatch: Dispatch;
}

/** What can be done with the shift that is shown. */
export const StaffBar = ({ isStaffMainView, dispatch }: Props) => (
  <>
    {isStaffMainView && (
      <>
        <KQLinkButton text="交班记录" onPressed={() => dispatch(StaffAction.viewRecords())} />
        <p className={style.reminder}>
          请仔细核对 <strong>交班金额</strong>，确认无误后，务必按时交班
        </p>
      </>
    )}
    <KQButton
      title={isStaffMainView ? '交班' : '重打交班小票'}
      size="large"
      type="fill"
      onPressed={() => dispatch(isStaffMainView ? StaffAction.handOver() : StaffAction.reprint())}
    />
  </>
);
