import { writeJson } from '@/toolkit/host_link';
import { paramsOf } from '@/trade_common_plugin/common/utils/order_event';
import { callApp } from '../host/app_link';
import { showNativeToast } from '../host/native_toast';
import { print } from '../host/printer';
import { readSetting, setting } from '../host/settings';
import { type Args, twin } from '../host/twin';
import { offlineOrderJson, offlineOrders, uploadOfflineOrders } from '../shop/order/offline_orders';
import { orderByNo, setStars } from '../shop/order/order_details';
import { ORDER_STATE, payWayNames, stateOf } from '../shop/order/order_facts';
import { yuan } from '../shop/order/order_template';
import { type Order, orders } from '../shop/order/orders';
import { refuse, timeText } from '../shop/shop';

const allTab = setting({ name: 'fulfillListAllTab', title: '发货单显示全部', domain: '订单', initial: true });

/** The app shows what has changed. */
function tellChanged() {
  void callApp('retail_trade_channel', 'reload_order_detail', null);
  void callApp('retail_trade_channel', 'reload_order_list', null);
}

function printOrder(order: Order) {
  print('购物小票', [
    ['订单编号', order.orderNo],
    ['时间', timeText(order.at)],
    ...order.lines.map(({ name, amount }) => [name, yuan(amount)] as const),
    ['合计', yuan(order.amount)],
    ['支付方式', payWayNames(order).join('、') || '未支付'],
  ]);
}

/** What the host does with a sale order, by the code of the event. */
const OPERATIONS: Record<string, (order: Order, params: URLSearchParams) => void> = {
  print_order: printOrder,
  add_star: ({ orderNo }, params) => {
    setStars(orderNo, Number(params.get('star')));
    tellChanged();
  },
  cancel: (order) => {
    if (stateOf(order) !== ORDER_STATE.toPay) refuse(400, '只有待付款的订单可以取消');
    order.closedAt = Date.now();
    tellChanged();
  },
};

function handle({ orderNo, event }: Args) {
  const params = paramsOf(event);
  const operation = OPERATIONS[params.get('code') ?? ''];
  if (operation) operation(orderByNo(orderNo), params);
  else showNativeToast({ message: `收银台处理：${event}`, kind: 'normal', alignment: 'center' });
  return true;
}

const pageOf = ({ pageNo, pageSize }: Args) =>
  offlineOrders.rows.slice((pageNo - 1) * pageSize, pageNo * pageSize).map(offlineOrderJson);

export default twin('retail_trade_channel', {
  handle_order_operation: handle,
  open_print_diagnosis: ({ orderNo }) => {
    showNativeToast({ message: `小票诊断：${orderNo}`, kind: 'normal', alignment: 'center' });
    return true;
  },
  refresh_list_and_detail: () => true,
  refresh_trade_list: () => true,
  /** A receipt's barcode is the number of its order. */
  get_barcode_2_billNo: ({ barcode }) =>
    orders.rows.find(({ orderNo }) => orderNo === barcode)?.orderNo ?? null,
  get_fulfill_list_all_tab_gray_status: () => allTab.value,
  sync_offline_order: () => {
    if (readSetting('offline', false)) return false;
    if (uploadOfflineOrders()) tellChanged();
    return true;
  },
  get_offline_orders: (args) => writeJson(pageOf(args)),
  get_offline_order_info: ({ lxOrderNo }) => {
    const order = offlineOrders.rows.find(({ orderNo }) => orderNo === lxOrderNo);
    return order ? writeJson(offlineOrderJson(order)) : null;
  },
});
