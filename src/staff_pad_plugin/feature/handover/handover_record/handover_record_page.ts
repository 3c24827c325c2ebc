import { page } from '@/toolkit/page_store';
import { handoverRecordEffects } from './handover_record_effect';
import { HandoverRecordState, records, selected } from './handover_record_state';
import { HandoverRecordView } from './handover_record_view';

/** The earlier shifts of the clerk, and the report of the selected one. */
export const HandoverRecordDisplayPage = page({
  initState: () => new HandoverRecordState(),
  view: HandoverRecordView,
  loads: [records, selected],
  effects: handoverRecordEffects,
});
