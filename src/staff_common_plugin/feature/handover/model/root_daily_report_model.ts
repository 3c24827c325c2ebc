import { int, model, snakeKeys, text } from '@/toolkit/model';

/** Which daily report serves the shop: 0 the standard one, anything else the business day's. */
export class RootDailyStaffReportModel extends model(
  'RootDailyStaffReportModel',
  snakeKeys({ currentReportType: int, status: int, startDate: text }),
) {}
