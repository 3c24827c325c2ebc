import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { sayError } from '@/common_plugin/utils/say_reply';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading } from '@/qelkitplugins_ui';
import { DailyReportService } from '@/staff_common_plugin/feature/handover/service/daily_report_service';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { trackStaffHome } from '../staff/staff_effect';
import { HandoverRecordDisplayAction } from './handover_record_action';
import type { HandoverRecordState, RecordRequest } from './handover_record_state';
import { showTimeRangeFilter } from './time_range_filter_view';

const PAGE_SIZE = 20;
/** The server needs a moment until its list has what has just changed. */
const AFTER_A_CHANGE = 500;

export const handoverRecordEffects = effectTable<HandoverRecordState>()
  .on(Lifecycle.initState, (context) => {
    trackStaffHome();
    const refresh = () => context.dispatch(HandoverRecordDisplayAction.refresh());
    QelEventBus.eventBus.on(
      HandoverRecordDisplayAction.refresh,
      () => setTimeout(refresh, AFTER_A_CHANGE),
      context,
    );
  })
  .on(HandoverRecordDisplayAction.refresh, ({ dispatch, state: { filter } }) =>
    dispatch(HandoverRecordDisplayAction.load({ pageNo: 1, filter })),
  )
  .on(HandoverRecordDisplayAction.loadMore, ({ dispatch, state: { pageNo, filter } }) =>
    dispatch(HandoverRecordDisplayAction.load({ pageNo: pageNo + 1, filter })),
  )
  .on(HandoverRecordDisplayAction.filterTimeRange, async ({ anchor, dispatch, state }, button) => {
    const filter = await showTimeRangeFilter(button, state.filter);
    if (!filter) return;
    await KQLoading.reading(anchor, () => dispatch(HandoverRecordDisplayAction.load({ pageNo: 1, filter })));
  })
  .on(HandoverRecordDisplayAction.load, async (context, request, isLatest) => {
    try {
      const { items } = await search(request);
      if (isLatest())
        context.dispatch(HandoverRecordDisplayAction.loaded({ ...request, items: items ?? [] }));
    } catch (error) {
      if (!isLatest()) return;
      if (context.state.records) sayError(context.anchor, error);
      else context.dispatch(HandoverRecordDisplayAction.loadFailed(ServiceError.error(error).message));
    }
  });

const search = async ({ pageNo, filter }: RecordRequest) =>
  DailyReportService.searchRecordInOrder({
    pageNo,
    pageSize: PAGE_SIZE,
    beginTime: filter.start?.getTime(),
    endTime: filter.end?.getTime(),
    ownerId: await RetailAccount.accountId(),
    ownerLpnId: String(await RetailAccount.getLpnId()),
  });
