import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading } from '@/qelkitplugins_ui/components/loading/kq_loading';
import { KQToast } from '@/qelkitplugins_ui/components/toast/kq_toast';
import { DailyReportService } from '@/staff_common_plugin/feature/handover/service/daily_report_service';
import { type Action, type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { HandoverRecordDisplayAction } from './handover_record_action';
import type { HandoverRecordState, RecordRequest } from './handover_record_state';
import { showTimeRangeFilter } from './time_range_filter_view';

const PAGE_SIZE = 20;
/** The server needs a moment until its list has what has just happened. */
const AFTER_A_CHANGE = 500;

type Context = EffectContext<HandoverRecordState>;

export const handoverRecordEffects = effectTable<HandoverRecordState>()
  .on(Lifecycle.initState, (context) => {
    const refresh = () => context.dispatch(HandoverRecordDisplayAction.refresh());
    const hear = ({ type }: Action) => {
      if (type === HandoverRecordDisplayAction.refresh) setTimeout(refresh, AFTER_A_CHANGE);
    };
    QelEventBus.eventBus.on(HandoverRecordDisplayAction, hear, context);
  })
  .on(HandoverRecordDisplayAction.refresh, (context) => load(context, { ...context.state.shown, pageNo: 1 }))
  .on(HandoverRecordDisplayAction.loadMore, (context) => {
    const { shown } = context.state;
    return load(context, { ...shown, pageNo: shown.pageNo + 1 });
  })
  .on(HandoverRecordDisplayAction.filterTimeRange, async (context, button) => {
    const filter = await showTimeRangeFilter(button, context.state.shown.filter);
    if (!filter) return;
    KQLoading.show(context.anchor);
    try {
      await load(context, { pageNo: 1, filter });
    } finally {
      KQLoading.dismiss();
    }
  });

/** Rows, filter and page number change together, and only with the answer to the latest request. */
async function load(context: Context, request: RecordRequest) {
  context.dispatch(HandoverRecordDisplayAction.requested(request));
  const isLatest = () => context.state.latest === request;
  try {
    const { items } = await search(request);
    if (isLatest()) context.dispatch(HandoverRecordDisplayAction.loaded(items ?? []));
  } catch (error) {
    if (!isLatest()) return;
    const { message } = ServiceError.error(error);
    if (context.state.records) KQToast.showError(context.anchor, message);
    else context.dispatch(HandoverRecordDisplayAction.loadFailed(message));
  }
}

async function search({ pageNo, filter }: RecordRequest) {
  return DailyReportService.searchRecordInOrder({
    pageNo,
    pageSize: PAGE_SIZE,
    beginTime: filter.start?.getTime(),
    endTime: filter.end?.getTime(),
    ownerId: await RetailAccount.accountId(),
    ownerLpnId: String(await RetailAccount.getLpnId()),
  });
}
