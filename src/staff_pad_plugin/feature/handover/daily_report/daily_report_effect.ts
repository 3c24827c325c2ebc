import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { sayReply } from '@/common_plugin/utils/say_reply';
import { showDateTimePopover } from '@/common_plugin/widget/date_time_picker/show_date_time_popover';
import { CupertinoDialog } from '@/common_plugin/widget/ui_kits/cupertino_dialog';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { type BusinessDay, closeBusinessDay, dayToClose } from './close_business_day';
import { DailyReportAction, type DailyReportState, report, today } from './daily_report_state';
import { printClosedDay, printDailyReport, printKept } from './print_daily_report';

export const dailyReportEffects = effectTable<DailyReportState>()
  .on(
    Lifecycle.initState,
    () => void EventTracker.trackEvent('daily_report_home', { eventName: '进入日结报告页面' }),
  )
  .on(DailyReportAction.selectDate, selectDate)
  .on(DailyReportAction.print, ({ anchor, state }) =>
    sayReply(anchor, printDailyReport({ queryDate: state.report.asked })),
  )
  .on(DailyReportAction.confirm, confirmBill);

type Context = EffectContext<DailyReportState>;

async function selectDate(context: Context, chooser: Element) {
  const { anchor, dispatch, state } = context;
  if (!(await QelBizMenuPlugin.hasPermission('PERM_HAND_OVER_DAILY_RECORD'))) {
    return KQToast.show(anchor, '没有查看日结记录权限');
  }
  const now = new Date();
  await showDateTimePopover(
    chooser,
    new Date(`${state.report.asked}T00:00:00`),
    (date) => {
      // The server may have said meanwhile that the shop has no reports by date.
      if (context.state.isDetailReport !== false) dispatch(report.load(DateFormatUtils.toDate(date)));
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
  const { anchor, state } = context;
  // The clerk tries again to print: the day that runs now stays open.
  const reprinted = printKept(anchor);
  if (reprinted) return reprinted;
  // Another tablet may close this day while the clerk is asked: his yes isn't meant for the next one.
  const running = { billNo: state.report.value?.bizBillNo ?? null, queryDate: state.report.asked };
  if (!(await CupertinoDialog.show(anchor))) return;
  await KQLoading.during(anchor, () => closeDay(context, running, isLoginOut));
}

async function closeDay({ anchor, dispatch }: Context, running: BusinessDay, isLoginOut: boolean) {
  const day = dayToClose(running);
  if (!(await closeBusinessDay(day))) {
    return KQToast.showError(anchor, '日结未确认，请重新进入页面后再试');
  }
  const nextDay = dispatch(report.load(today()));
  // Whoever wants to close the day that runs must not leave it open.
  const isEarlier = day.billNo !== running.billNo;
  void printClosedDay(anchor, { ...day, isLoginOut: isLoginOut && !isEarlier ? '1' : '0' }, isEarlier);
  await nextDay;
}
