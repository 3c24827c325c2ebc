/*
 * Declares actions and their payloads: `loaded` brings a reply and `loadFailed` a text, which
 * `staffReducers` put into the state.
 */
import type { StaffResponseModel } from '@/staff_common_plugin/feature/handover/model/staff_response_model';
import { actionTypes, payload } from '@/toolkit/page_store';

export const StaffAction = actionTypes('StaffAction', {
  load: payload(),
  loaded: payload<StaffResponseModel>(),
  loadFailed: payload<string>(),
  /** Ends the shift. */
  handOver: payload(),
  reprint: payload(),
  viewRecords: payload(),
});
