import type { StaffResponseModel } from '@/staff_common_plugin/feature/handover/model/staff_response_model';
import { bool, id, int, model } from '@/toolkit/model';

/** What the opener may say. */
const Arguments = model('StaffPage', {
  /** An earlier shift; without it, the one in progress. */
  shiftWorkId: id,
  /** Whether the shift can be handed over here, or only its ticket printed again. */
  isStaffMainView: bool.or(true),
  /** How many figures stand side by side. */
  columnItems: int.or(4),
  isWangShop: int.or(0),
});

export class StaffState extends Arguments {
  response: StaffResponseModel | null = null;
  /** Why there is none. */
  error: string | null = null;
}
