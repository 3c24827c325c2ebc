import type { HandoverRecordListModel } from '@/staff_common_plugin/feature/handover/model/handover_record_model';
import { noFilter, type TimeRangeFilter } from './time_range_filter';

/** One page of the records in a time range. */
export interface RecordRequest {
  readonly pageNo: number;
  readonly filter: TimeRangeFilter;
}

export class HandoverRecordState {
  /** Null until the first page has come. */
  records: HandoverRecordListModel[] | null = null;
  /** What the records were loaded with, up to which page. */
  shown: RecordRequest = { pageNo: 0, filter: noFilter };
  /** Only the answer to this one counts. */
  latest: RecordRequest = this.shown;
  /** Why there are no records yet. */
  error: string | null = null;
  selected: HandoverRecordListModel | null = null;
  /** Counts the selections: each loads its shift afresh, also when it is the same. */
  selections = 0;
}
