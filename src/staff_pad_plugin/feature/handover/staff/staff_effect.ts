import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailStaff } from '@/common_plugin/service/channel/retail_staff';
import { sayReply } from '@/common_plugin/utils/say_reply';
import { KQToast } from '@/qelkitplugins_ui';
import type { StaffWorkDetailDTOModel } from '@/staff_common_plugin/feature/handover/model/staff_response_model';
import { joinRuns } from '@/toolkit/join_runs';
import { parseInteger } from '@/toolkit/model';
import { type Anchor, openPage } from '@/toolkit/page_container';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { StaffAction, type StaffState } from './staff_state';

export const trackStaffHome = () =>
  void EventTracker.trackEvent('staff_home', { eventName: '进入交班报告页面' });

const handOver = joinRuns(
  // Not the shift: a clerk who sees no ticket yet taps again, and by then his next one has begun.
  (_: Anchor, shift?: StaffWorkDetailDTOModel) => shift?.staffId,
  (anchor, shift) =>
    sayReply(anchor, RetailStaff.handOverAndPrint(parseInteger(shift?.shiftWorkDetailId ?? null))),
);

export const staffEffects = effectTable<StaffState>()
  .on(Lifecycle.initState, ({ state }) => {
    // The page of the records counts its visit itself, and not each shift that is selected there.
    if (state.isStaffMainView) trackStaffHome();
  })
  .on(StaffAction.handOver, ({ anchor, state }) => handOver(anchor, state.shift.value?.staffWorkDetailDTO))
  .on(StaffAction.reprint, ({ anchor, state: { shiftWorkId } }) =>
    shiftWorkId
      ? sayReply(anchor, RetailStaff.rePrintStaff(shiftWorkId))
      : KQToast.showError(anchor, '交班信息异常请重新进入'),
  )
  .on(StaffAction.viewRecords, ({ anchor, state }) =>
    openPage(anchor, '//staff/handover_record', { isWangShop: state.isWangShop }),
  );
