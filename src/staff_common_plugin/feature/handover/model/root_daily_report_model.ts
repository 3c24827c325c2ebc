import { int, model, text } from '@/toolkit/model';

/** Which daily report serves the shop: 0 the standard one, anything else the business day's. */
export class RootDailyStaffReportModel extends model('RootDailyStaffReportModel', {
  currentReportType: int.key('current_report_type'),
  status: int,
  startDate: text.key('start_date'),
}) {}
