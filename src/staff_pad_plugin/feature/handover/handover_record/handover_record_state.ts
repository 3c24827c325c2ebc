import { loadsPages, opensRow } from '@/common_plugin/load';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import {
  TimeRangeFilter,
  TimeRangeFilterMode,
} from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { DailyReportService } from '@/staff_common_plugin/feature/handover/service/daily_report_service';
import { actionTypes, payload } from '@/toolkit/page_store';

const PAGE_SIZE = 20;

const { all: _, ...otherModes } = TimeRangeFilterMode;
const all: TimeRangeFilterMode = { title: '全部', days: null };
const noFilter = new TimeRangeFilter({ mode: all, modes: [all, ...Object.values(otherModes)] });

/** Before the first choice, the entry says what it is for. */
export const titleOf = (filter: TimeRangeFilter) => (filter === noFilter ? '筛选' : filter.title);

export const records = loadsPages('records', {
  ask: async (_, filter: TimeRangeFilter, pageNo) => {
    const { start, end } = filter.generateStartToEnd();
    return DailyReportService.searchRecordInOrder({
      pageNo,
      pageSize: PAGE_SIZE,
      beginTime: start?.getTime(),
      endTime: end?.getTime(),
      ownerId: await RetailAccount.accountId(),
      ownerLpnId: (await RetailAccount.getLpnId())?.toString(),
    });
  },
  keyOf: ({ shiftWorkDetailId, startWorkTime }) => shiftWorkDetailId || (startWorkTime ?? ''),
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
