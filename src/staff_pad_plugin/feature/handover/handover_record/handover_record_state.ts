import type { HandoverRecordListModel } from '@/staff_common_plugin/feature/handover/model/handover_record_model';
import { noFilter, type TimeRangeFilter } from './time_range_filter';

/** One page of the records in a time range. */
export interface RecordRequest {
  pageNo: number;
  filter: TimeRangeFilter;
}

export const keyOf = ({ shiftWorkDetailId }: HandoverRecordListModel) => shiftWorkDetailId ?? '';

export class HandoverRecordState {
  /** Null until the first page has come. */
  records: HandoverRecordListModel[] | null = null;
  /** The last page and the time range of these records; they change only together with them. */
  pageNo = 0;
  filter = noFilter;
  /** Why there are no records yet. */
  error: string | null = null;
  selected: HandoverRecordListModel | null = null;
  /** Counts the selections: each loads its shift afresh, also when it is the same. */
  selections = 0;
}
