/*
 * Checks what `generateShiftReport` makes of a server reply. `reportOf` turns small partial
 * replies into a `StaffResponseModel` and generates the report, and `textOf` and `linesOf` pick
 * values and breakdown names from it by title. The tests cover durations, times, missing amounts,
 * payment breakdowns and the optional coupon and member groups.
 */
import { describe, expect, it } from 'vitest';
import { StaffResponseModel } from '@/staff_common_plugin/feature/handover/model/staff_response_model';
import type { DayReportChildItem } from '../../../common/widget/day_report_item';
import { generateShiftReport } from './shift_report';

/**
 * In fen. `cashItems` reads the amount of all three cash totals without a null check, so
 * `reportOf` puts this under each.
 */
const cash = { amount: 1250, count: 2 };
/**
 * The default stands in for an omitted amount, not for null, so `way('零钱', null)` really sends
 * null.
 */
const way = (desc: string, amount: number | null = 100) => ({ desc, amount, count: 1 });

interface Reply {
  shift?: object;
  sales?: object;
  receipt?: object;
}

/**
 * The spreads are shallow and come last: a field given by the test wins, and a `receipt` with its
 * own sales model would replace the whole one built here, `showDetail` included.
 */
const reportOf = ({ shift = {}, sales = {}, receipt = {} }: Reply, isRunning = false) =>
  generateShiftReport(
    StaffResponseModel.fromJson({
      staffWorkDetailDTO: shift,
      receiptDetail: {
        staffShiftWorkSalesModel: { showDetail: false, ...sales },
        staffShiftWorkCashModel: { totalCash: cash, realCash: cash, refundCash: cash },
        ...receipt,
      },
    }),
    isRunning,
  );

const textOf = (items: DayReportChildItem[], title: string) =>
  items.find((item) => item.title === title)?.value;
const linesOf = (items: DayReportChildItem[], title: string) =>
  items.find((item) => item.title === title)?.details?.map(({ name }) => name);

// Minutes are cut off, not rounded, so 59999 is still 0 minutes. 90060000 is 86400000 + 3600000 +
// 60000: a day, an hour and a minute. An exact day keeps its "0小时", and a text that is no number
// gives a dash.
it.each([
  [null, '0'],
  ['0', '0分钟'],
  ['59999', '0分钟'],
  ['3660000', '1小时1分钟'],
  ['86400000', '1天0小时0分钟'],
  ['90060000', '1天1小时1分钟'],
  ['soon', '-'],
])('a shift of %s milliseconds lasted %s', (workDurationTime, text) => {
  expect(textOf(reportOf({ shift: { workDurationTime } }).staffInfoItems, '上班时长')).toBe(text);
});

it('tells the present time of a running shift, and the end of an earlier one', () => {
  // Month 4 is May, as months count from 0. The zero count must survive as "0" and not turn into a
  // dash.
  const shift = { startWorkTime: new Date(2026, 4, 1, 9, 5).getTime(), count: 0 };
  // The title alone is compared, as the value is read from the clock.
  expect(reportOf({ shift }, true).staffInfoItems.map(({ title }) => title)).toContain('当前时间');
  // In order: start, missing end, missing duration (which is "0", not a dash), count, first and
  // last order.
  expect(reportOf({ shift }).staffInfoItems.map(({ value }) => value)).toEqual([
    '05-01 09:05',
    '-',
    '0',
    '0',
    '-',
    '-',
  ]);
});

it.each([
  ['销售金额（元）', 'staffShiftWorkPayModel', '-'],
  ['实收金额（元）', 'staffShiftWorkActualPayModel', '0.00'],
  ['退款金额（元）', 'staffShiftWorkRefundModel', '0.00'],
  ['储值金额（元）', 'staffShiftRechargeModel', '-'],
  ['优惠金额（元）', 'staffShiftWorkPromotionModel', '-'],
])('%s without an amount in %s is shown as %s', (title, key, value) => {
  // Without any of these models there are no items at all; an empty model is enough to bring its
  // item, with a dash or "0.00" depending on the kind.
  expect(reportOf({}).salesItems).toEqual([]);
  expect(textOf(reportOf({ sales: { [key]: {} } }).salesItems, title)).toBe(value);
});

describe('a breakdown', () => {
  const paid = {
    cashPay: { ...way('现金', 0), details: [way('零钱', null)] },
    posBankCardDebitPay: way('借记卡'),
    giftCardPay: way('礼品卡'),
    giftCardGiftPay: way('礼品卡（赠金）'),
    mtCouponPayPromotion: way('美团优惠'),
    otherPlatformCouponPay: way('其他平台券'),
  };

  it('has a line for each way that the server tells, also for nothing, with what it was marked as', () => {
    const { salesItems } = reportOf({ sales: { staffShiftWorkPayModel: paid } });
    // Cash of 0 keeps its line, and the null amount of its detail becomes 0.
    expect(salesItems[0]?.details?.[0]).toEqual({
      iconUrl: '',
      name: '现金',
      amount: 0,
      count: 1,
      payDetails: [{ name: '零钱', amount: 0 }],
    });
    expect(linesOf(salesItems, '销售金额（元）')).toEqual(['现金', '礼品卡', '其他平台券']);
  });

  it('splits cards where the shop wants it', () => {
    const { salesItems } = reportOf({ sales: { staffShiftWorkPayModel: paid, showDetail: true } });
    // The gift part now stands in the place of "礼品卡".
    expect(linesOf(salesItems, '销售金额（元）')).toEqual(['现金', '礼品卡（赠金）', '其他平台券']);
  });

  it('of the takings tells the kinds of bank cards, and the coupons that only the sales have', () => {
    // Takes the coupons out of the takings, so that their line below can come from the sales model
    // alone.
    const { otherPlatformCouponPay, ...taken } = paid;
    const sales = {
      staffShiftWorkPayModel: { otherPlatformCouponPay },
      staffShiftWorkActualPayModel: taken,
    };
    expect(linesOf(reportOf({ sales }).salesItems, '实收金额（元）')).toEqual([
      '现金',
      '借记卡',
      '礼品卡',
      '其他平台券',
    ]);
  });
});

it('shows coupons and members only where the server tells them', () => {
  expect(reportOf({})).toMatchObject({ couponItems: null, memberItems: null });
  const receipt = {
    staffShiftWorkMemberModel: { memberOrderCountRatio: 3333 },
    staffShiftPlatformCouponModel: { couponVerifyCount: 2, couponAmount: 5 },
  };
  const { couponItems, memberItems } = reportOf({ receipt });
  // The ratio is in hundredths of a percent: 3333 gives 33.33%. The new members that the reply
  // lacks count as 0.
  expect(memberItems?.map(({ value }) => value)).toEqual(['0', '33.33%']);
  expect(couponItems?.map(({ value }) => value)).toEqual(['2', '0.05', '0.00', '0.00', '0.00%']);
});
