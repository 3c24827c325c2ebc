import {
  type TimeRangeFilter,
  TimeRangeFilterMode,
} from '@/common_plugin/widget/time_range_filter/time_range_filter';
import type {
  SubFilterChoices,
  SubFilterGroup,
} from '@/trade_common_plugin/feature/order/model/list/sub_filter';

const { today, yesterday, custom } = TimeRangeFilterMode;

const options = (identifier: string, title: string, values: Record<string, number>): SubFilterGroup => ({
  kind: 'options',
  identifier,
  title,
  options: Object.entries(values).map(([name, value]) => ({ title: name, value })),
});

/** What the orders of a small device can be restricted to. */
export const MiniPosOrderListSubFilter: readonly SubFilterGroup[] = [
  {
    kind: 'date',
    identifier: 'createTime',
    title: '下单时间',
    modes: [
      today,
      yesterday,
      { title: '近7天', days: [-7, -1] },
      { title: '近30天', days: [-30, -1] },
      custom,
    ],
  },
  options('saleWay', '销售渠道', { 门店: 1, 小程序: 0 }),
  options('orderStatus', '订单状态', { 待付款: 3, 进行中: 5, 交易成功: 100, 交易关闭: 99 }),
  options('payWay', '支付方式', {
    微信支付: 600001,
    支付宝: 600002,
    储值支付: 600007,
    组合支付: 202,
    现金支付: 201,
    标记收款: 600004,
  }),
  options('deliveryWay', '配送方式', { 同城配送: 2, 自提: 1 }),
];

/** The same as a request says it. Today is another day tomorrow: its times are those of now. */
export function requestOf({ createTime, saleWay, orderStatus, payWay, deliveryWay }: SubFilterChoices) {
  const range = (createTime?.value as TimeRangeFilter | undefined)?.generateStartToEnd();
  return {
    startTime: range?.start?.getTime() ?? null,
    endTime: range?.end?.getTime() ?? null,
    saleWay: saleWay?.value ?? null,
    orderState: orderStatus?.value ?? null,
    buyWay: payWay?.value ?? null,
    expressType: deliveryWay?.value ?? null,
  };
}
