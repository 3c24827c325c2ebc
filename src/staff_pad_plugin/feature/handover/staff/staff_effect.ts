import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailStaff } from '@/common_plugin/service/channel/retail_staff';
import { sayReply } from '@/common_plugin/utils/say_reply';
import { ServiceError } from '@/qel_net_plugin';
import { StaffService } from '@/staff_common_plugin/feature/handover/service/staff_service';
import { parseInteger } from '@/toolkit/model';
import { openPage } from '@/toolkit/page_container';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { StaffAction } from './staff_action';
import type { StaffState } from './staff_state';

export const staffEffects = effectTable<StaffState>()
  .on(Lifecycle.initState, ({ dispatch }) => {
    void EventTracker.trackEvent('staff_home', { eventName: '进入交班报告页面' });
    dispatch(StaffAction.load());
  })
  .on(StaffAction.load, async ({ dispatch, state }) => {
    try {
      // Only the shift in progress can be handed over, whatever the opener says.
      const earlier = state.isStaffMainView ? null : state.shiftWorkId;
      dispatch(StaffAction.loaded(await StaffService.queryStaffDetail(earlier ? String(earlier) : null)));
    } catch (error) {
      dispatch(StaffAction.loadFailed(ServiceError.error(error).message));
    }
  })
  .on(StaffAction.handOver, ({ anchor, state }) => {
    const shiftId = state.response?.staffWorkDetailDTO.shiftWorkDetailId ?? null;
    return sayReply(anchor, RetailStaff.handOverAndPrint(parseInteger(shiftId)));
  })
  .on(StaffAction.reprint, ({ anchor, state }) =>
    sayReply(anchor, RetailStaff.rePrintStaff(state.shiftWorkId ?? 0)),
  )
  .on(StaffAction.viewRecords, ({ anchor, state }) =>
    openPage(anchor, '//staff/handover_record', { isWangShop: state.isWangShop }),
  );
