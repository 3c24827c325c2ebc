import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type { DailyReportResponseModel } from '@/staff_common_plugin/feature/handover/model/daily_report_response_model';
import { int, model } from '@/toolkit/model';

/** What the opener may say. */
const Arguments = model('DailyReportPage', { isWangShop: int.or(0) });

export const today = () => DateFormatUtils.toDate(new Date());

export class DailyReportState extends Arguments {
  /** The date of the report that is shown; it changes only together with the report. */
  dateStr = today();
  /** Another report is on its way. */
  isLoading = false;
  /** True for a report by date, false for one of a business day, null until the server has told. */
  isDetailReport: boolean | null = null;
  response: DailyReportResponseModel | null = null;
  /** Why there is none. */
  error: string | null = null;
}
