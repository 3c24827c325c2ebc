/*
 * Links the order pages with the host in both directions under one channel name. Outward,
 * `TradeChannel` wraps the declared methods of the channel, so that callers pass plain arguments
 * and get a typed promise. Inward, the host's calls are turned into actions on the event bus, and
 * whoever listens there reacts. Those handlers are registered when the module is loaded, so a host
 * call finds them only after something has imported it.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { hostChannel, invoke, onHostCall, takes } from '@/toolkit/host_link';
import { bool, text } from '@/toolkit/model';
import { OrderDetailAction } from '../../feature/order/widget/detail_iii/order_detail_action';
import { KQTradeListOrderListAction } from '../../feature/order/widget/list/order_list_action';

/** The order that an event of its detail is about. */
export type OrderOfHost =
  { biz: 'SALE_ORDER'; orderNo: string } | { biz: 'FULFILL_ORDER'; fulfillNo: string };

/**
 * Used for the calls to the host and for those from it, so a change has to be made on both sides.
 */
const NAME = 'retail_trade_channel';
/**
 * The contract with the host: `takes` types the arguments and `gives` reads the answer. The keys
 * are the host's names for its methods, and the spelling of the arguments differs between them,
 * such as `orderNo` here and `order_no` there.
 */
const channel = hostChannel(NAME, {
  refresh_list_and_detail: takes().gives(bool),
  refresh_trade_list: takes().gives(bool),
  open_print_diagnosis: takes<{ orderNo: string | null }>().gives(bool),
  handle_order_operation: takes<OrderOfHost & { event: string }>().gives(bool),
  get_barcode_2_billNo: takes<{ barcode: string }>().gives(text),
  get_fulfill_list_all_tab_gray_status: takes().gives(bool),
  sync_offline_order: takes().gives(bool),
  get_offline_orders: takes<{ pageNo: number; pageSize: number }>().gives(text),
  get_offline_order_info: takes<{ lxOrderNo: string }>().gives(text),
  print_exchange_receipt: takes<{ orderNo: string | null; exchangeNo: string | null }>().gives(bool),
  view_exchange_detail: takes<{ order_no: string | null; exchange_no: string | null }>().gives(text),
});

/** The host's part of the order pages. What it changes, it tells with the calls below. */
export const TradeChannel = {
  // Covers the detail as well; `refreshTradeList` is for the list alone. Methods without arguments
  // pass null.
  refreshListAndDetail: () => invoke(channel, 'refresh_list_and_detail', null),
  refreshTradeList: () => invoke(channel, 'refresh_trade_list', null),
  openPrintDiagnosis: (orderNo: string | null) => invoke(channel, 'open_print_diagnosis', { orderNo }),
  /** Has the host do what an event of an order's detail names, such as "operation?code=print_order". */
  handle: (event: string | null, order: OrderOfHost) =>
    invoke(channel, 'handle_order_operation', { ...order, event: event ?? '' }),
  /** The number of the order that a ticket's barcode belongs to. */
  getBarcode2BillNo: (barcode: string) => invoke(channel, 'get_barcode_2_billNo', { barcode }),
  // The answer is the host's gray status for that tab, passed on as it is.
  shouldShowFulfillListAllTab: () => invoke(channel, 'get_fulfill_list_all_tab_gray_status', null),
  /** Has the host upload what it has sold without network. */
  syncOfflineOrderInfo: () => invoke(channel, 'sync_offline_order', null),
  // The answer is plain text, as for `getOfflineOrderInfo`, so taking it apart is left to the
  // caller.
  getOfflineOrders: (pageNo: number, pageSize: number) =>
    invoke(channel, 'get_offline_orders', { pageNo, pageSize }),
  getOfflineOrderInfo: (lxOrderNo: string) => invoke(channel, 'get_offline_order_info', { lxOrderNo }),
  printExchangeReceipt: (orderNo: string | null, exchangeNo: string | null) =>
    invoke(channel, 'print_exchange_receipt', { orderNo, exchangeNo }),
  // The parameters are in snake case because they are used as the keys that `view_exchange_detail`
  // declares; `printExchangeReceipt` has the same two in camel case.
  viewExchangeDetail: (order_no: string | null, exchange_no: string | null) =>
    invoke(channel, 'view_exchange_detail', { order_no, exchange_no }),
};

const { eventBus } = QelEventBus;
const log = (message: string) => RetailLogChannel.info('TradeMethodChannel', message);

// The host names no order here, so the action goes out on the bus without one.
onHostCall(NAME, 'reload_order_detail', () => eventBus.fire(OrderDetailAction.reload()));
onHostCall(NAME, 'reload_order_list', () => eventBus.fire(KQTradeListOrderListAction.onRefresh()));
// While a modal of the host is up, the order lists are told to stop listening; the destroy call
// below is the counterpart that starts them again. No count of open modals is kept here, so each
// call fires its action at once.
onHostCall(NAME, 'modal_lifecycle_on_create', () => {
  log('_modalLifecycleOnCreate deactivateListen');
  eventBus.fire(KQTradeListOrderListAction.deactivateListen());
});
onHostCall(NAME, 'modal_lifecycle_on_destroy', () => {
  log('_modalLifecycleOnCreate activateListen');
  eventBus.fire(KQTradeListOrderListAction.activateListen());
});
