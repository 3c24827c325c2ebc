/*
 * Checks that the shift report, the daily report and the orders agree on today's takings. Both
 * reports are read through the client's own response models, so a wrongly named field fails here,
 * too. Kept data is reset after each test, since the test changes prices.
 */
import { afterEach, expect, it } from 'vitest';
import { DailyReportResponseModel } from '@/staff_common_plugin/feature/handover/model/daily_report_response_model';
import { StaffResponseModel } from '@/staff_common_plugin/feature/handover/model/staff_response_model';
import { resetKept } from '../../host/kept';
import { orders } from '../order/orders';
import { moment } from '../shop';
import { goods } from '../stock/goods';
import dailyReports from './daily_reports';
import shiftReports from './shift_reports';

const api = (name: string) => `korvex.retail.trademanager.${name}`;

function totals() {
  const shift = StaffResponseModel.fromJson(shiftReports[api('shiftworkdetail/1.0.0/get')]?.({}));
  const day = DailyReportResponseModel.fromJson(
    dailyReports[api('query.querydailyreportdetail/2.0.0')]?.({}),
  );
  // Refunds are stored as positive amounts, so they are subtracted below, independently of the
  // helpers that the reports use.
  const paid = orders.rows.flatMap(({ payments }) => payments).filter(({ at }) => at >= moment(0));
  const sumOf = (kind: string) =>
    paid.filter((payment) => payment.kind === kind).reduce((sum, { amount }) => sum + amount, 0);
  return [
    shift.receiptDetail.staffShiftWorkSalesModel.staffShiftWorkActualPayModel?.amount,
    day.dailyReportRevenueDTO?.actualAmount,
    sumOf('sale') - sumOf('refund'),
  ];
}

afterEach(resetKept);

it('shift, day and orders have the same takings, also when a price changes before anybody looks', () => {
  const [first, ...others] = totals();
  // Without this, three zeros would pass as equal.
  expect(first).toBeGreaterThan(0);
  expect(others).toEqual([first, first]);
  // The reset comes before the doubling, and totals() after it, so that the figures are asked for
  // when the prices have already changed.
  resetKept();
  for (const good of goods.rows) good.price *= 2;
  expect(totals()).toEqual([first, first, first]);
});
