/*
 * Checks how `generateDayReport` turns a server reply into the titles and texts of the page. The
 * replies are built as JSON and go through `DailyReportResponseModel.fromJson`, so the names of
 * the server's fields are tested along with the figures. A table covers the sections one by one;
 * the tests after it cover shops without counter rows, the breakdown of receipts and the tip of a
 * channel.
 */
import { expect, it } from 'vitest';
import { DailyReportResponseModel } from '@/staff_common_plugin/feature/handover/model/daily_report_response_model';
import { type DayReport, generateDayReport } from './day_report';

/**
 * Adds the common prefix to the section names: `order_d_t_o` is sent as
 * `daily_report_order_d_t_o`. A section not named here is missing from the reply.
 */
const reportOf = (sections: Record<string, object>, isWangShop = 0) => {
  const reply = Object.entries(sections).map(([name, section]) => [`daily_report_${name}`, section]);
  return generateDayReport(DailyReportResponseModel.fromJson(Object.fromEntries(reply)), isWangShop);
};
/**
 * Gives undefined for null items as well, which is why the row without a channel section expects
 * undefined.
 */
const textOf = (items: DayReport['revenueItems']) => items?.map(({ title, value }) => `${title} ${value}`);

/**
 * Months count from 0, so this is 3 March, 09:05 local time, shown as "03-03 09:05".
 */
const at = new Date(2024, 2, 3, 9, 5).getTime();
const channel = (detail: object) => ({ online_summary_d_t_o: { summary_detail_list: [detail] } });

// Each row names the case, the sections sent, the property of the report to look at, and its lines
// as "title value". Amounts are sent in hundredths, so 1250 becomes 12.50, and percentages too, so
// 1234 becomes 12.34%. A field missing from a section that was sent mostly shows zero, while a
// missing orders section shows dashes.
it.each<[string, Record<string, object>, keyof DayReport, string[] | undefined]>([
  [
    'orders',
    { order_d_t_o: { count: 12, on_account_amount_cent: 1250, first_order_time: at } },
    'orderItems',
    [
      '订单笔数 12',
      '退款笔数 0',
      '储值笔数 0',
      '挂账金额（元） 12.50',
      '挂账笔数 0',
      '换货笔数 0',
      '首单时间 03-03 09:05',
      '尾单时间 -',
    ],
  ],
  [
    'no orders section',
    {},
    'orderItems',
    [
      '订单笔数 -',
      '退款笔数 -',
      '储值笔数 -',
      '挂账金额（元） -',
      '挂账笔数 -',
      '换货笔数 -',
      '首单时间 -',
      '尾单时间 -',
    ],
  ],
  [
    'revenue',
    { revenue_d_t_o: { sale_amount: 100, actual_amount: 90, refund_amount: 10, unit_price_cent: 50 } },
    'revenueItems',
    [
      '销售金额（元） 1.00',
      '营业收入（元） 0.90',
      '退款金额（元） 0.10',
      '储值充值金额（元） 0.00',
      '笔单价（元/笔） 0.50',
    ],
  ],
  [
    'coupons',
    { platform_coupon_d_t_o: { coupon_verify_count: 2, coupon_amount: 500, discount_percent: 1234 } },
    'couponItems',
    ['券核销数量 2', '券面额(元) 5.00', '券支付金额(元) 0.00', '券优惠金额(元) 0.00', '折扣率 12.34%'],
  ],
  [
    'members',
    { member_d_t_o: { member_pay_percent: 5 } },
    'memberItems',
    ['注册会员数（人） 0', '支付订单占比 0.05%'],
  ],
  [
    'receipts and discounts without totals',
    { receive_d_t_o: { receive_type_list: [] }, discount_d_t_o: { discount_type_list: [] } },
    'summaryItems',
    ['收款金额（元） 0.00', '优惠金额（元） -'],
  ],
  ['no receipts and discounts', {}, 'summaryItems', []],
  ['a channel', channel({ name: '外卖', amount: '1999' }), 'onlineSummaryItems', ['外卖(元) 19.99']],
  ['a channel without name and amount', channel({}), 'onlineSummaryItems', ['- -']],
  [
    'an amount that is no integer',
    channel({ name: '外卖', amount: '很多' }),
    'onlineSummaryItems',
    ['外卖(元) -'],
  ],
  ['a channel section without channels', { online_summary_d_t_o: {} }, 'onlineSummaryItems', []],
  ['no channel section', {}, 'onlineSummaryItems', undefined],
])('shows %s', (_what, sections, items, expected) => {
  expect(textOf(reportOf(sections)[items])).toEqual(expected);
});

it('leaves out what only counters have where the shop has none', () => {
  expect(reportOf({}, 1).orderItems.map(({ title }) => title)).toEqual([
    '订单笔数',
    '退款笔数',
    '储值笔数',
    '首单时间',
    '尾单时间',
  ]);
});

it('breaks the receipts down by way, without those that took nothing', () => {
  const way = (name: string, count: number | null, amount: number) => ({
    receive_type_desc: name,
    receive_count: count,
    receive_amount_cent: amount,
  });
  const marked = {
    ...way('标记收款', 1, 500),
    mark_pay_detail: [{ desc: '企业团购', amount: 500, count: 1 }],
  };
  // 现金 has zero for both count and amount and is dropped. 微信支付 stays, since its count is null and
  // not 0, and then shows as 0.
  const receive_type_list = [way('现金', 0, 0), way('微信支付', null, 0), marked];
  const [received] = reportOf({ receive_d_t_o: { receive_type_list, receive_count_total: 1 } }).summaryItems;
  // `toMatchObject` compares the length of arrays too, so a 现金 left in `details` would fail here.
  expect(received).toMatchObject({
    count: 1,
    showCount: true,
    itemName: '收款金额明细',
    details: [
      { name: '微信支付', amount: 0, count: 0 },
      { name: '标记收款', amount: 500, count: 1, payDetails: [{ name: '企业团购', amount: 500 }] },
    ],
  });
});

// The second name ends with a space: the tip belongs to the exact name only.
it.each([
  ['门店渠道', '含门店POS+自助结账+扫码点单+美团+淘宝闪购的数据'],
  ['门店渠道 ', undefined],
])('explains the channel "%s" with %s', (name, tip) => {
  const [item] = reportOf(channel({ name, count: '7' })).onlineSummaryItems ?? [];
  expect(item).toMatchObject({ count: 7, showCount: true });
  expect(item?.tip).toBe(tip);
});
