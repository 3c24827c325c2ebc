import { loads } from '@/common_plugin/load';
import { StaffService } from '@/staff_common_plugin/feature/handover/service/staff_service';
import { bool, id, int } from '@/toolkit/model';
import { actionTypes, type EffectContext, pageState, payload } from '@/toolkit/page_store';

export const shift = loads('shift', ({ state }: EffectContext<StaffState>) => {
  // Only the shift in progress can be handed over, whatever the opener says.
  const earlier = state.isStaffMainView ? null : state.shiftWorkId;
  return StaffService.queryStaffDetail(earlier ? String(earlier) : null);
});

export class StaffState extends pageState('StaffPage', {
  /** An earlier shift; without it, the one in progress. */
  shiftWorkId: id,
  /** Whether the shift can be handed over here, or only its ticket printed again. */
  isStaffMainView: bool.or(true),
  /** How many figures stand side by side. */
  columnItems: int.or(4),
  isWangShop: int.or(0),
}) {
  shift = shift.initial();
}

export const StaffAction = actionTypes('StaffAction', {
  /** Ends the shift. */
  handOver: payload(),
  reprint: payload(),
  viewRecords: payload(),
});
