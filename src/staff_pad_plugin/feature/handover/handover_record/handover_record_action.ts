import type { HandoverRecordListModel } from '@/staff_common_plugin/feature/handover/model/handover_record_model';
import { actionTypes, payload } from '@/toolkit/page_store';
import type { RecordRequest } from './handover_record_state';

/** Also an event: whoever posts `refresh` on the event bus reloads the records. */
export const HandoverRecordDisplayAction = actionTypes('HandoverRecordDisplayAction', {
  refresh: payload(),
  loadMore: payload(),
  /** Opens the choice of a time range below this element. */
  filterTimeRange: payload<Element>(),
  load: payload<RecordRequest>(),
  requested: payload<RecordRequest>(),
  loaded: payload<HandoverRecordListModel[]>(),
  loadFailed: payload<string>(),
  select: payload<HandoverRecordListModel>(),
});
