/*
 * Lets the seller change the price of an order that is still to be paid. One API shows the present
 * figures, the other takes the changes and works out the new amount. Both count from the lines'
 * own amounts, which a change leaves as they are, so changing twice doesn't add up.
 */
import { refuse, serverApis } from '../shop';
import { goods, specText } from '../stock/goods';
import { orderByNo } from './order_details';
import { ORDER_STATE, stateOf } from './order_facts';
import type { Order } from './orders';

/** What the goods cost before their prices were changed. */
const original = ({ lines, promotion }: Order) =>
  lines.reduce((sum, { amount }) => sum + amount, 0) - (promotion?.amount ?? 0);

/**
 * As refuse never returns, the callers get an order whose state has been checked.
 */
function unpaid(orderNo: string) {
  const order = orderByNo(orderNo);
  return stateOf(order) === ORDER_STATE.toPay ? order : refuse(400, '只有待付款的订单可以改价');
}

export default serverApis({
  'korvex.retail.trade.seller.order.changepricewindow/1.0.0': ({ order_no }) => {
    const order = unpaid(order_no);
    return {
      postage: String(order.postage ?? 0),
      editPriceType: 1,
      changePrice: String(order.priceChange ?? 0),
      editOriginalItemsPrice: String(original(order)),
      realPrice: String(order.amount),
      items: order.lines.map(({ id, skuId, name, price, quantity }) => ({
        itemId: String(id),
        price: String(price),
        num: quantity / 1000,
        discount: '0',
        title: name,
        sku: specText(goods.get(skuId)),
      })),
    };
  },

  /** Counts from the original prices, and replaces what was changed before. */
  'korvex.retail.trade.seller.order.changeprice/1.0.0': ({ order_no, modified_postage, ...change }) => {
    const order = unpaid(order_no);
    for (const { orderItemId, deltaModifiedPrice } of change.delta_modified_price_detail_json ?? []) {
      const line = order.lines.find(({ id }) => String(id) === orderItemId) ?? refuse(404, '没有找到商品');
      line.priceChange = deltaModifiedPrice ?? 0;
    }
    // A change of the whole order that isn't sent counts as 0, while postage that isn't sent stays
    // as it was.
    order.priceChange = change.delta_modified_price ?? 0;
    order.postage = Number(modified_postage ?? order.postage ?? 0);
    const changes = order.lines.reduce((sum, line) => sum + (line.priceChange ?? 0), order.priceChange ?? 0);
    // Lines of 1000 and 500 with a promotion of 200 make 1300; changes of -100 and -50 and postage
    // of 300 then give 1450.
    const amount = original(order) + changes + order.postage;
    if (amount < 0) refuse(400, '订单金额不能小于0');
    order.amount = amount;
    return true;
  },
});
