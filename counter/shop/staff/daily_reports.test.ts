/*
 * Asks the report APIs directly and reads the replies with the app's own models. One test compares
 * the sums in the sections of yesterday's report, the other follows the bill of a business day
 * until it is confirmed.
 */
import { expect, it, onTestFinished } from 'vitest';
import {
  BusinessDailyReportResponseModel,
  DailyReportResponseModel,
} from '@/staff_common_plugin/feature/handover/model/daily_report_response_model';
import { resetKept } from '../../host/kept';
import { dateText, moment } from '../shop';
import apis from './daily_reports';

const ask = (path: string, params: object = {}) => apis[`korvex.retail.trademanager.${path}`]?.(params);
const dayReport = (date_str?: string) =>
  DailyReportResponseModel.fromJson(ask('query.querydailyreportdetail/2.0.0', { date_str }));
const businessReport = () =>
  BusinessDailyReportResponseModel.fromJson(ask('create.bizdailyreport/1.0.0')).toJson();
const confirm = (biz_bill_no?: unknown) => ask('update.bizdailyreportconfirm/1.0.0', { biz_bill_no });

it('the sections of a day agree with each other', () => {
  const report = dayReport(dateText(moment(-1)));
  const { saleAmount, storedAmount, refundAmount, actualAmount } = report.dailyReportRevenueDTO ?? {};
  // Amounts can be numbers, texts or null, and null counts as 0.
  const sum = (amounts: (number | string | null)[] = []) =>
    amounts.reduce<number>((all, amount) => all + Number(amount), 0);
  expect(saleAmount).toBeGreaterThan(0);
  expect(actualAmount).toBe(Number(saleAmount) - Number(refundAmount));
  const { receiveAmountCentTotal, receiveTypeList } = report.dailyReportReceiveDTO ?? {};
  // Stored money was received too, but is no sale.
  expect(receiveAmountCentTotal).toBe(Number(saleAmount) + Number(storedAmount));
  // The row for combined payment is left out, as the other ways alone must make up the total.
  const ways = receiveTypeList?.filter(({ receiveTypeDesc }) => receiveTypeDesc !== '组合支付');
  expect(sum(ways?.map(({ receiveAmountCent }) => receiveAmountCent))).toBe(receiveAmountCentTotal);
  const channels = report.dailyReportOnlineSummaryDTO?.summaryDetailList;
  expect(sum(channels?.map(({ amount }) => amount))).toBe(saleAmount);
});

it('a business day keeps its bill until that is confirmed, once', () => {
  // Confirming changes records that are kept, so they are put back afterwards.
  onTestFinished(resetKept);
  const { biz_bill_no: bill } = businessReport();
  expect(businessReport()).toMatchObject({ biz_bill_no: bill });
  // In turn: no bill, an unknown one, the running one, and the same again when it no longer runs.
  expect([confirm(), confirm('RJ0'), confirm(bill), confirm(bill)]).toEqual([false, false, true, false]);
  expect(businessReport().biz_bill_no).not.toBe(bill);
});
