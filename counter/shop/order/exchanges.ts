/*
 * Shows the exchanges of an order, as a list and one by one. Both views work out the money from
 * the lines of the exchange: what came back counts for the customer, what he took instead counts
 * against him. Nothing is changed here; clerks and goods are looked up at each request.
 */
import { refuse, serverApis, timeText } from '../shop';
import { staff } from '../staff/staff';
import { goods, specText } from '../stock/goods';
import { orderByNo } from './order_details';
import type { Exchange, Order } from './orders';

/** What the customer got back; negative when he paid more. */
const refundOf = ({ lines }: Exchange) =>
  lines.reduce((sum, { amount, isBack }) => sum + (isBack ? amount : -amount), 0);

export const exchangeOf = ({ exchanges }: Order, exchangeNo: string): Exchange =>
  exchanges?.find((one) => one.exchangeNo === exchangeNo) ?? refuse(404, `没有找到换货单 ${exchangeNo}`);

/**
 * Name and amount come from the exchange itself, unit and code from the goods table. The amount
 * goes under pay_price for a thing brought back and under real_pay for a new one.
 */
function itemJson({ skuId, name, quantity, amount, isBack }: Exchange['lines'][number]) {
  const good = goods.get(skuId);
  return {
    title: name,
    sku_desc: specText(good),
    sku_code: good.skuNo,
    num: quantity,
    unit: good.unit,
    pricing_strategy: good.isWeighed ? 10 : 0,
    is_exchange_item: isBack,
    ...(isBack ? { pay_price: amount } : { real_pay: amount }),
  };
}

export default serverApis({
  'korvex.retail.trademanager.exchange.order.list/1.0.0': ({ order_no }) => {
    const order = orderByNo(order_no);
    return {
      exchange_order_list: (order.exchanges ?? []).map((exchange) => {
        // Back 3000, taken 2000: refund is 1000, so refund_fee is 1000 and real_price 0. The other
        // way round it is -1000, and real_price is 1000. An even exchange has 0 in both and is no
        // refund.
        const refund = refundOf(exchange);
        return {
          order_no,
          operator: staff.get(exchange.clerkId).name,
          exchange_time: exchange.at,
          is_refund: refund > 0,
          real_price: Math.max(0, -refund),
          refund_fee: Math.max(0, refund),
          exchange_no: exchange.exchangeNo,
          item_num: exchange.lines.length,
          is_online_order: order.clerkId === null,
          refund_id: exchange.refundId,
        };
      }),
    };
  },

  'korvex.retail.trademanager.exchange.detail.query/1.0.0': ({ order_no, exchange_no }) => {
    const exchange = exchangeOf(orderByNo(order_no), exchange_no);
    return {
      order_detail_response: {
        main_order_info: { order_no, new_state_desc: '换货成功', head_order: false },
        exchange_info: {
          exchange_no,
          refund_id: exchange.refundId,
          reason: exchange.reason,
          explanation: exchange.explanation,
          operator_name: staff.get(exchange.clerkId).name,
          operate_time: timeText(exchange.at),
          offline_exchange_back_fee: Math.max(0, refundOf(exchange)),
        },
        item_info: exchange.lines.map(itemJson),
      },
    };
  },
});
