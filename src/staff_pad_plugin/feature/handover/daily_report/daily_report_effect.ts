/*
 * Handles what the daily report page does beyond changing its state: tracking the opening, letting
 * a date be chosen, printing, and closing the business day through `endBusinessDay`. The handlers
 * change the state only by dispatching actions and loads of `report`. After a wait they read
 * `context.state` again, as the `state` taken at the start may be outdated by then.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { sayReply } from '@/common_plugin/utils/say_reply';
import { showDateTimePopover } from '@/common_plugin/widget/date_time_picker/show_date_time_popover';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { DailyReportAction, type DailyReportState, report } from './daily_report_state';
import { endBusinessDay } from './end_business_day';
import { printDailyReport } from './print_daily_report';

export const dailyReportEffects = effectTable<DailyReportState>()
  .on(
    Lifecycle.initState,
    () => void EventTracker.trackEvent('daily_report_home', { eventName: '进入日结报告页面' }),
  )
  .on(DailyReportAction.selectDate, selectDate)
  .on(DailyReportAction.print, async (context) => {
    const { anchor, dispatch, state } = context;
    // Kept from before the print, to tell afterwards whether the page still asks for this day.
    // Once 2026-12-30 is chosen meanwhile, the two differ and nothing is reloaded.
    const queryDate = state.report.asked;
    await sayReply(anchor, printDailyReport({ queryDate }));
    // The paper also has what was sold since the page was read.
    if (context.state.report.asked === queryDate)
      void Promise.resolve(dispatch(report.reload())).catch(() => {});
  })
  .on(DailyReportAction.confirm, endBusinessDay);

type Context = EffectContext<DailyReportState>;

async function selectDate(context: Context, chooser: Element) {
  const { anchor, dispatch, state } = context;
  if (!(await QelBizMenuPlugin.hasPermission('PERM_HAND_OVER_DAILY_RECORD'))) {
    return KQToast.show(anchor, '没有查看日结记录权限');
  }
  const now = new Date();
  // The time in the text makes it parse as local midnight; a bare date would be taken as UTC and
  // could fall on the day before.
  await showDateTimePopover(
    chooser,
    new Date(`${state.report.asked}T00:00:00`),
    (chosen) => {
      // The server may have said meanwhile that the shop has no reports by date.
      if (context.state.isDetailReport === false) return;
      const date = DateFormatUtils.toDate(chosen);
      dispatch(DailyReportAction.dateChosen(date));
      dispatch(report.load(date));
    },
    {
      showConfirmButton: true,
      direction: 'bottom',
      minimumDate: new Date(now.getFullYear(), now.getMonth() - 1, now.getDate()),
      maximumDate: now,
    },
  );
}
