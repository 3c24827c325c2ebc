import { loadsPages, opensRow } from '@/common_plugin/load';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { DailyReportService } from '@/staff_common_plugin/feature/handover/service/daily_report_service';
import { actionTypes, payload, reducerTable } from '@/toolkit/page_store';
import { noFilter, type TimeRangeFilter } from './time_range_filter';

const PAGE_SIZE = 20;

export const records = loadsPages('records', {
  ask: async (_, filter: TimeRangeFilter, pageNo) =>
    DailyReportService.searchRecordInOrder({
      pageNo,
      pageSize: PAGE_SIZE,
      beginTime: filter.start?.getTime(),
      endTime: filter.end?.getTime(),
      ownerId: await RetailAccount.accountId(),
      ownerLpnId: String(await RetailAccount.getLpnId()),
    }),
  keyOf: ({ shiftWorkDetailId }) => shiftWorkDetailId ?? '',
});

/** The record whose shift is shown beside the list. */
export const selected = opensRow('selected', records);

export class HandoverRecordState {
  records = records.initial(noFilter);
  selected = selected.initial();
}

export const HandoverRecordDisplayAction = actionTypes('HandoverRecordDisplayAction', {
  /** An event on the bus, for whoever has changed the records. */
  refresh: payload(),
  /** Lets the user choose a time range, below the element that he has tapped. */
  filterTimeRange: payload<Element>(),
});

export const handoverRecordReducers = reducerTable<HandoverRecordState>(records.reducers, selected.reducers);
