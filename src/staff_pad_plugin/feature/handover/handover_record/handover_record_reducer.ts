import type { HandoverRecordListModel } from '@/staff_common_plugin/feature/handover/model/handover_record_model';
import { copyWith, reducerTable } from '@/toolkit/page_store';
import { HandoverRecordDisplayAction } from './handover_record_action';
import { type HandoverRecordState, keyOf } from './handover_record_state';

export const handoverRecordReducers = reducerTable<HandoverRecordState>()
  .on(HandoverRecordDisplayAction.loaded, (state, { pageNo, filter, items }) =>
    pageNo === 1
      ? copyWith(select(state, items[0] ?? null), { records: items, pageNo, filter })
      : addPage(state, pageNo, items),
  )
  .on(HandoverRecordDisplayAction.loadFailed, (state, error) => copyWith(state, { error }))
  .on(HandoverRecordDisplayAction.select, select);

function select(state: HandoverRecordState, selected: HandoverRecordListModel | null) {
  return copyWith(state, { selected, selections: state.selections + 1 });
}

function addPage(state: HandoverRecordState, pageNo: number, items: HandoverRecordListModel[]) {
  // What is empty now is asked for again: there may be something on it later.
  if (!state.records || items.length === 0) return state;
  // A handover in the meantime moves records on to the next page.
  const known = new Set(state.records.map(keyOf));
  const records = [...state.records, ...items.filter((item) => !known.has(keyOf(item)))];
  return copyWith(state, { records, pageNo });
}
