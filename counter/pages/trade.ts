/*
 * Lists the order pages as one menu group and picks, for those with arguments, an order or a
 * shipped part that has what the page shows. orderThat and partThat search with a condition from
 * the caller, and the other helpers turn the hit into arguments. Both refuse with 404 when nothing
 * fits, so the code after them can rely on a hit.
 */
import { hasNoCourier, sentParts } from '../shop/order/fulfil_facts';
import { ORDER_STATE, stateOf } from '../shop/order/order_facts';
import { goodsOf } from '../shop/order/order_template';
import { type Order, orders } from '../shop/order/orders';
import { currentStore } from '../shop/organisation/stores';
import { refuse } from '../shop/shop';
import { goods, nameOf } from '../shop/stock/goods';
import { menuGroup } from './pages';

/** The latest order that a page has something to show of. */
const orderThat = (has: (order: Order) => boolean) =>
  orders.rows.findLast(has) ?? refuse(404, '演示店铺里没有合适的订单');

/**
 * Takes the first match in the order of sentParts, whereas orderThat takes the last row; the hit
 * carries the part together with its order.
 */
const partThat = (has: (part: Order['fulfilments'][number]) => boolean) =>
  sentParts().find(({ part }) => has(part)) ?? refuse(404, '演示店铺里没有合适的发货单');

/**
 * An empty list of exchanges passes too, so the detail page reads the first one with optional
 * access.
 */
const withExchange = () => orderThat(({ exchanges }) => exchanges !== undefined);

function ofProcessing() {
  const { order, part } = partThat(({ steps }) => steps !== undefined);
  // The line of the first processing step names the item, and goes out as text.
  const orderItemId = String(part.steps?.[0]?.lineId);
  return { orderNo: order.orderNo, fulfillNo: part.fulfillNo, orderItemId };
}

function ofDelivery() {
  const { order, part } = partThat(hasNoCourier);
  return { orderNo: order.orderNo, fulfillNo: part.fulfillNo };
}

/**
 * Two lines and one payment are enough; an order with a single line does not fit, however often it
 * was paid.
 */
const paid = () => orderThat(({ lines, payments }) => lines.length > 1 && payments.length > 0);

/** Five boxes of milk, which come from several lots. */
function milkToSend() {
  const milk = goods.rows.find((good) => nameOf(good).startsWith('鲜牛奶'));
  const { orderNo, lines } = paid();
  // The order lends its number and its first line; the goods are the milk, whatever that line
  // sells. The one goods id fills both skuId and goodsId.
  const line = { orderNo, itemId: lines[0]?.id, skuId: milk?.id, goodsId: milk?.id };
  return { ...line, lpnId: currentStore().id, goodsNumber: 5, isPad: true };
}

export default menuGroup({
  title: '订单',
  order: 30,
  pages: {
    '//trade/fulfill_order_home': '订单发货',
    '//trade/fulfill_order_detail': {
      title: '发货单详情',
      // A part that is not done yet has null here.
      args: () => ({ fulfillNo: partThat(({ doneAt }) => doneAt === null).part.fulfillNo }),
    },
    '//trade/sale_order_detail': { title: '销售单详情', args: () => ({ orderNo: paid().orderNo }) },
    '//trade/mini_home': '小屏订单',
    '//trade/change_price_detail': {
      title: '订单改价',
      args: () => ({ orderNo: orderThat((order) => stateOf(order) === ORDER_STATE.toPay).orderNo }),
    },
    '//trade/print_goods_select': {
      title: '选择打印商品',
      args: () => {
        // Number and lines come from one call, so they belong to the same order.
        const { orderNo, lines } = paid();
        const listData = lines.map(goodsOf);
        return { orderNo, printType: 'print_order_sub_split', listData };
      },
    },
    '//trade/goods_processing': { title: '商品加工进度', args: ofProcessing },
    '//trade/delivery_history': { title: '呼叫记录', args: ofDelivery },
    '//trade/lot_code_choose': { title: '选择批次', args: milkToSend },
    '//trade/new_exchange_goods_list': {
      title: '换货记录（旧）',
      args: () => ({ order_no: withExchange().orderNo }),
    },
    '//trade/new_exchange_goods_list_v2': {
      title: '换货记录',
      args: () => ({ order_no: withExchange().orderNo }),
    },
    '//trade/new_exchange_goods_detail_v2': {
      title: '换货详情',
      args: () => {
        // Both numbers are taken from one order; looked up apart they would rest on two searches.
        const { orderNo, exchanges } = withExchange();
        return { order_no: orderNo, exchange_no: exchanges?.[0]?.exchangeNo };
      },
    },
  },
});
