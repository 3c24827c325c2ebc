/*
 * Maps paths to staff pages. Each `import()` sits inside a function, so a page's module is loaded
 * when that function runs, not with this table. `StaffAction.viewRecords` leads to
 * '//staff/handover_record'.
 */
import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

export const staffRouters: RouteTable = {
  '//staff/main_handover': lazyPage(async () => pageOf((await import('./feature/handover/main_view/main_view_page')).MainViewPage)),
  '//staff/daily_report': lazyPage(async () => pageOf((await import('./feature/handover/daily_report/daily_report_page')).DailyReportPage)),
  '//staff/handover_record': lazyPage(async () => pageOf((await import('./feature/handover/handover_record/handover_record_page')).HandoverRecordDisplayPage)),
};
