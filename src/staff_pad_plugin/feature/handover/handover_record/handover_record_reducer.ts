import type { HandoverRecordListModel } from '@/staff_common_plugin/feature/handover/model/handover_record_model';
import { copyWith, reducerTable } from '@/toolkit/page_store';
import { HandoverRecordDisplayAction } from './handover_record_action';
import type { HandoverRecordState } from './handover_record_state';

export const handoverRecordReducers = reducerTable<HandoverRecordState>()
  .on(HandoverRecordDisplayAction.requested, (state, latest) => copyWith(state, { latest }))
  .on(HandoverRecordDisplayAction.loaded, (state, records) =>
    state.latest.pageNo === 1 ? showFirstPage(state, records) : addPage(state, records),
  )
  .on(HandoverRecordDisplayAction.loadFailed, (state, error) => copyWith(state, { error }))
  .on(HandoverRecordDisplayAction.select, select);

function select(state: HandoverRecordState, selected: HandoverRecordListModel | null) {
  return copyWith(state, { selected, selections: state.selections + 1 });
}

const showFirstPage = (state: HandoverRecordState, records: HandoverRecordListModel[]) =>
  copyWith(select(state, records[0] ?? null), { records, shown: state.latest });

/** An empty page is asked for again: later there may be something on it. */
function addPage(state: HandoverRecordState, page: HandoverRecordListModel[]) {
  const before = state.records ?? [];
  // A handover in the meantime moves records on to the next page.
  const known = new Set(before.map(keyOf));
  const records = [...before, ...page.filter((record) => !known.has(keyOf(record)))];
  return copyWith(state, { records, shown: page.length > 0 ? state.latest : state.shown });
}

export const keyOf = ({ shiftWorkDetailId }: HandoverRecordListModel) => shiftWorkDetailId ?? '';
