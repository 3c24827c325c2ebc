import type { DailyReportResponseModel } from '@/staff_common_plugin/feature/handover/model/daily_report_response_model';
import { actionTypes, payload } from '@/toolkit/page_store';

export const DailyReportAction = actionTypes('DailyReportAction', {
  /** Loads the report of a date, as "2026-05-01". */
  load: payload<string>(),
  loading: payload(),
  /** The server says whether the shop has reports by date, or by business day. */
  sourceFound: payload<boolean>(),
  loaded: payload<{ dateStr: string; response: DailyReportResponseModel }>(),
  loadFailed: payload<string>(),
  /** Lets the user choose a date, beside the element that he has tapped. */
  selectDate: payload<Element>(),
  print: payload(),
  /** Confirms the business day's bill, and prints it. True asks first, and has the host log the clerk out. */
  confirm: payload<boolean>(),
});
