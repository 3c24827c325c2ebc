import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { sayError, sayReply } from '@/common_plugin/utils/say_reply';
import { showDateTimePopover } from '@/common_plugin/widget/date_time_picker/show_date_time_popover';
import { CupertinoDialog } from '@/common_plugin/widget/ui_kits/cupertino_dialog';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { DailyReportService } from '@/staff_common_plugin/feature/handover/service/daily_report_service';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { DailyReportAction } from './daily_report_action';
import { type DailyReportState, today } from './daily_report_state';
import { printClosedDay, printDailyReport, printKept } from './print_daily_report';

export const dailyReportEffects = effectTable<DailyReportState>()
  .on(Lifecycle.initState, ({ dispatch, state }) => {
    void EventTracker.trackEvent('daily_report_home', { eventName: '进入日结报告页面' });
    dispatch(DailyReportAction.load(state.dateStr));
  })
  .on(DailyReportAction.load, loadReport)
  .on(DailyReportAction.selectDate, selectDate)
  .on(DailyReportAction.print, ({ anchor, state }) =>
    sayReply(anchor, printDailyReport({ queryDate: state.dateStr })),
  )
  .on(DailyReportAction.confirm, confirmBill);

const DOUBLE_TAP = 500;

type Context = EffectContext<DailyReportState>;

async function loadReport(context: Context, dateStr: string, isLatest: () => boolean) {
  const { dispatch } = context;
  dispatch(DailyReportAction.loading());
  try {
    const { currentReportType } = await DailyReportService.getSubDailyReportType();
    // Before the next request: a business day's report is not only read, the server makes it.
    if (!isLatest()) return;
    const isDetailReport = currentReportType === 0;
    dispatch(DailyReportAction.sourceFound(isDetailReport));
    const response = await (isDetailReport
      ? DailyReportService.queryDailyReportDetail(dateStr)
      : DailyReportService.handDailyReportDetail());
    // A business day has no date to choose: its report is today's.
    const reportDate = isDetailReport ? dateStr : today();
    if (isLatest()) dispatch(DailyReportAction.loaded({ dateStr: reportDate, response }));
  } catch (error) {
    if (!isLatest()) return;
    if (context.state.response) sayError(context.anchor, error);
    dispatch(DailyReportAction.loadFailed(ServiceError.error(error).message));
  }
}

async function selectDate(context: Context, chooser: Element) {
  const { anchor, dispatch, state } = context;
  if (!(await QelBizMenuPlugin.hasPermission('PERM_HAND_OVER_DAILY_RECORD'))) {
    return KQToast.show(anchor, '没有查看日结记录权限');
  }
  const now = new Date();
  await showDateTimePopover(
    chooser,
    new Date(`${state.dateStr}T00:00:00`),
    (date) => {
      // The server may have said meanwhile that the shop has no reports by date.
      if (context.state.isDetailReport !== false)
        dispatch(DailyReportAction.load(DateFormatUtils.toDate(date)));
    },
    {
      showConfirmButton: true,
      direction: 'bottom',
      minimumDate: new Date(now.getFullYear(), now.getMonth() - 1, now.getDate()),
      maximumDate: now,
    },
  );
}

async function confirmBill(context: Context, isLoginOut: boolean) {
  const { anchor } = context;
  // The clerk tries again to print: the day that runs now stays open.
  const reprinted = printKept(anchor);
  if (reprinted) return reprinted;
  if (isLoginOut && !(await CupertinoDialog.show(anchor))) return;
  try {
    await KQLoading.during(anchor, () => closeDay(context, isLoginOut));
  } catch (error) {
    sayError(anchor, error);
  }
}

async function closeDay({ anchor, dispatch, state }: Context, isLoginOut: boolean) {
  const billNo = state.response?.bizBillNo ?? null;
  if (!(await DailyReportService.confirmDailyReportDetail(billNo))) {
    return KQToast.showError(anchor, '日结未确认，请重新进入页面后再试');
  }
  const nextDay = dispatch(DailyReportAction.load(today()));
  void printClosedDay(anchor, { billNo, queryDate: state.dateStr, isLoginOut: isLoginOut ? '1' : '0' });
  // The second tap of a double tap would close the day that has just begun.
  await Promise.all([nextDay, new Promise((resolve) => setTimeout(resolve, DOUBLE_TAP))]);
}
