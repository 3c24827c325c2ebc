import type { HandoverRecordListModel } from '@/staff_common_plugin/feature/handover/model/handover_record_model';
import { actionTypes, payload } from '@/toolkit/page_store';
import type { RecordRequest } from './handover_record_state';

export const HandoverRecordDisplayAction = actionTypes('HandoverRecordDisplayAction', {
  /** Also an event on the bus, for whoever has changed the records. */
  refresh: payload(),
  loadMore: payload(),
  /** Lets the user choose a time range, below the element that he has tapped. */
  filterTimeRange: payload<Element>(),
  load: payload<RecordRequest>(),
  loaded: payload<RecordRequest & { items: HandoverRecordListModel[] }>(),
  loadFailed: payload<string>(),
  select: payload<HandoverRecordListModel>(),
});
