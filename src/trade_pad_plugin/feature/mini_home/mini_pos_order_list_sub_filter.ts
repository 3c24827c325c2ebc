import {
  CREATE_TIME,
  optionsGroup,
  timesOf,
} from '@/trade_common_plugin/feature/order/model/list/order_filters';
import type {
  SubFilterChoices,
  SubFilterGroup,
} from '@/trade_common_plugin/feature/order/model/list/sub_filter';

/** What the orders of a small device can be restricted to. */
export const MiniPosOrderListSubFilter: readonly SubFilterGroup[] = [
  CREATE_TIME,
  optionsGroup('saleWay', '销售渠道', [
    ['门店', 1],
    ['小程序', 0],
  ]),
  optionsGroup('orderStatus', '订单状态', [
    ['待付款', 3],
    ['进行中', 5],
    ['交易成功', 100],
    ['交易关闭', 99],
  ]),
  optionsGroup('payWay', '支付方式', [
    ['微信支付', 600001],
    ['支付宝', 600002],
    ['储值支付', 600007],
    ['组合支付', 202],
    ['现金支付', 201],
    ['标记收款', 600004],
  ]),
  optionsGroup('deliveryWay', '配送方式', [
    ['同城配送', 2],
    ['自提', 1],
  ]),
];

/** The same as a request says it. Today is another day tomorrow: its times are those of now. */
export function requestOf({ createTime, saleWay, orderStatus, payWay, deliveryWay }: SubFilterChoices) {
  const { start, end } = timesOf(createTime);
  return {
    startTime: start,
    endTime: end,
    saleWay: saleWay?.value ?? null,
    orderState: orderStatus?.value ?? null,
    buyWay: payWay?.value ?? null,
    expressType: deliveryWay?.value ?? null,
  };
}
