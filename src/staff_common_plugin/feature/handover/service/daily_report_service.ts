import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { callServer } from '@/qel_net_plugin';
import { bool, isObject } from '@/toolkit/model';
import {
  BusinessDailyReportResponseModel,
  DailyReportResponseModel,
} from '../model/daily_report_response_model';
import {
  type HandoverRecordListSearchRequest,
  HandoverRecordResponseModel,
} from '../model/handover_record_model';
import { RootDailyStaffReportModel } from '../model/root_daily_report_model';

const withoutCouponPromotions = { filter_third_coupon_pay_promotion_data: true };

export const DailyReportService = {
  /** The earlier shifts of a clerk, one page. */
  searchRecordInOrder: (request: HandoverRecordListSearchRequest) =>
    callServer('korvex.retail.trademanager.staff.shiftworkrecord/1.0.0/list', { ...request }, (result) =>
      HandoverRecordResponseModel.fromJson(result),
    ),

  /** Which daily report serves this shop. */
  async getSubDailyReportType() {
    const sub_lpn_id = await RetailAccount.getLpnId();
    const root_lpn_id = await RetailAccount.getHqLpnId();
    return callServer(
      'korvex.retail.trademanager.query.querydailyreportsubshopswitch/1.0.0',
      { root_lpn_id, sub_lpn_id },
      (result) => RootDailyStaffReportModel.fromJson(isObject(result) ? result : {}),
    );
  },

  /** The report of a date, as "2026-05-01". */
  queryDailyReportDetail: (date: string | null) =>
    callServer(
      'korvex.retail.trademanager.query.querydailyreportdetail/2.0.0',
      { date_str: date, ...withoutCouponPromotions },
      (result) => DailyReportResponseModel.fromJson(result),
    ),

  /** The report of the business day; the server opens its bill if there is none yet. */
  handDailyReportDetail: () =>
    callServer(
      'korvex.retail.trademanager.create.bizdailyreport/1.0.0',
      { ...withoutCouponPromotions },
      (result) => BusinessDailyReportResponseModel.fromJson(result).convertToDailyReportResponseModel(),
    ),

  /** Closes the business day of a bill. False when the server did not. */
  confirmDailyReportDetail: (bizBillNo: string | null) =>
    callServer(
      'korvex.retail.trademanager.update.bizdailyreportconfirm/1.0.0',
      { biz_bill_no: bizBillNo },
      (result) => bool.required.read(result, 'bizdailyreportconfirm'),
    ),
};
