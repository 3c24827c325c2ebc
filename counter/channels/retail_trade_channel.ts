/*
 * Carries out what the app asks for around orders: printing, cancelling, sending and opening
 * pages. Much of it comes in through `handle`, which takes a code out of the event and looks it up
 * in one of two tables, for whole orders or for parts of them. Starring, cancelling and sending
 * end with `tellChanged`, so that the app loads the order again. Offline orders go their own way,
 * through paging, lookup and upload.
 */
import { writeJson } from '@/toolkit/host_link';
import { paramsOf } from '@/trade_common_plugin/common/utils/order_event';
import { callApp } from '../host/app_link';
import { openPage } from '../host/pages';
import { print } from '../host/printer';
import { readSetting, setting } from '../host/settings';
import { tillSays } from '../host/till_message';
import { type Args, twin } from '../host/twin';
import { exchangeOf } from '../shop/order/exchanges';
import { linesOf, type OrderPart, partByNo } from '../shop/order/fulfil_facts';
import { offlineOrderJson, offlineOrders, uploadOfflineOrders } from '../shop/order/offline_orders';
import { orderByNo, setStars } from '../shop/order/order_details';
import { ORDER_STATE, payWayNames, stateOf } from '../shop/order/order_facts';
import { yuan } from '../shop/order/order_template';
import { type Order, orders } from '../shop/order/orders';
import { sendPart } from '../shop/order/send_part';
import { refuse, timeText } from '../shop/shop';
import { amountText } from '../shop/stock/texts';

const allTab = setting({ name: 'fulfillListAllTab', title: '发货单显示全部', domain: '订单', initial: true });

/** The app shows what has changed. */
function tellChanged() {
  // Detail and list are reloaded by separate calls, and neither is waited for.
  void callApp('retail_trade_channel', 'reload_order_detail', null);
  void callApp('retail_trade_channel', 'reload_order_list', null);
}

/**
 * An order without a payment has no names to join, and the empty text becomes '未支付'.
 */
function printOrder(order: Order) {
  print('购物小票', [
    ['订单编号', order.orderNo],
    ['时间', timeText(order.at)],
    ...order.lines.map(({ name, amount }) => [name, yuan(amount)] as const),
    ['合计', yuan(order.amount)],
    ['支付方式', payWayNames(order).join('、') || '未支付'],
  ]);
}

/** Its barcode is the number of the fulfilment. */
function printPickTicket(of: OrderPart) {
  print('拣货小票', [
    ['发货单号', of.part.fulfillNo],
    ...linesOf(of).map(({ name, quantity }) => [name, amountText(quantity)] as const),
  ]);
  // This is a count, not a flag: a missing value counts as 0, so the first ticket makes it 1.
  of.part.printed = (of.part.printed ?? 0) + 1;
}

/** Nobody waits until it closes. */
const show = (page: string, args: Args) => void openPage(`//trade/${page}`, args);

/**
 * Partial, because a code from the app may have no entry; `handle` has to test before it calls.
 */
type Operations<Of> = Partial<Record<string, (of: Of, params: URLSearchParams) => void>>;

/** What the host does with a sale order, by the code of the event. */
const OF_ORDERS: Operations<Order> = {
  print_order: printOrder,
  add_star: ({ orderNo }, params) => {
    // The star comes as text, and an event without one sets 0, as `Number(null)` is 0.
    setStars(orderNo, Number(params.get('star')));
    tellChanged();
  },
  cancel: (order) => {
    // The refusal throws, so an order in any other state gets no closing time and the app is not
    // told of a change.
    if (stateOf(order) !== ORDER_STATE.toPay) refuse(400, '只有待付款的订单可以取消');
    order.closedAt = Date.now();
    tellChanged();
  },
  change_price: ({ orderNo }) => show('change_price_detail', { orderNo }),
  view_delivery: ({ orderNo }) => show('delivery_history', { orderNo }),
  exchange_record: ({ orderNo }) => show('new_exchange_goods_list', { order_no: orderNo }),
};

/** What it does with a part of an order that is to be sent. */
const OF_PARTS: Operations<OrderPart> = {
  send: (of) => {
    sendPart(of);
    tellChanged();
  },
  print_picking_ticket: printPickTicket,
  view_delivery: ({ order, part }) =>
    show('delivery_history', { orderNo: order.orderNo, fulfillNo: part.fulfillNo }),
  // Without an `order_item_id` in the event, the page is given null for it.
  goods_processing: ({ order, part }, params) =>
    show('goods_processing', {
      orderNo: order.orderNo,
      fulfillNo: part.fulfillNo,
      orderItemId: params.get('order_item_id'),
    }),
};

/**
 * The kind of business chooses the table, so 'view_delivery' opens the history of one fulfilment
 * for 'FULFILL_ORDER' and that of the whole order for 'SALE_ORDER'. A pair that matches no entry,
 * such as 'FULFILL_ORDER' with 'cancel', looks up no order and only shows the event at the till.
 */
function handle({ biz, orderNo, fulfillNo, event }: Args) {
  const params = paramsOf(event);
  const code = params.get('code') ?? '';
  if (biz === 'FULFILL_ORDER' && OF_PARTS[code]) OF_PARTS[code](partByNo(fulfillNo), params);
  else if (biz === 'SALE_ORDER' && OF_ORDERS[code]) OF_ORDERS[code](orderByNo(orderNo), params);
  else tillSays(`收银台处理：${event}`);
  return true;
}

/**
 * Goods that come back are marked '退', those handed out '换', each with its quantity.
 */
function printExchange({ orderNo, exchangeNo }: Args) {
  const { refundId, lines } = exchangeOf(orderByNo(orderNo), exchangeNo);
  print('换货小票', [
    ['换货编号', refundId],
    ...lines.map(
      ({ name, quantity, isBack }) => [name, `${isBack ? '退' : '换'} ${amountText(quantity)}`] as const,
    ),
  ]);
  return true;
}

/**
 * Pages count from 1: page 2 with a size of 20 takes the rows at index 20 to 39. A page past the
 * end is an empty list.
 */
const pageOf = ({ pageNo, pageSize }: Args) =>
  offlineOrders.rows.slice((pageNo - 1) * pageSize, pageNo * pageSize).map(offlineOrderJson);

export default twin('retail_trade_channel', {
  handle_order_operation: handle,
  // Diagnosis is no more than a message at the till.
  open_print_diagnosis: ({ orderNo }) => {
    tillSays(`小票诊断：${orderNo}`);
    return true;
  },
  refresh_list_and_detail: () => true,
  refresh_trade_list: () => true,
  /** The barcode of a receipt is the number of its order, that of a pick ticket the number of the fulfilment. */
  get_barcode_2_billNo: ({ barcode }) =>
    orders.rows.some(
      ({ orderNo, fulfilments }) =>
        orderNo === barcode || fulfilments.some(({ fulfillNo }) => fulfillNo === barcode),
    )
      ? barcode
      : null,
  get_fulfill_list_all_tab_gray_status: () => allTab.value,
  sync_offline_order: () => {
    // Reads by name the setting that the account channel declares. While the shop is offline
    // nothing is uploaded, and false tells the app so.
    if (readSetting('offline', false)) return false;
    uploadOfflineOrders();
    return true;
  },
  print_exchange_receipt: printExchange,
  // Passes the app's arguments to the page unchanged and answers at once, not when the page
  // closes.
  view_exchange_detail: (args) => {
    show('new_exchange_goods_detail_v2', args);
    return null;
  },
  get_offline_orders: (args) => writeJson(pageOf(args)),
  get_offline_order_info: ({ lxOrderNo }) => {
    // An unknown number is answered with null instead of a refusal.
    const order = offlineOrders.rows.find(({ orderNo }) => orderNo === lxOrderNo);
    return order ? writeJson(offlineOrderJson(order)) : null;
  },
});
