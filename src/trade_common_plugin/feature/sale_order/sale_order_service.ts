import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { any, bool, record } from '@/toolkit/model';
import { OrderDetail } from '../order/model/detail/order_detail';
import { KQTradeListRequestResultModel } from '../order/model/list/kq_trade_list_request_result_model';
import type { KQTradeListRequestModel } from './kq_trade_list_request_model';

const SEARCH = 'korvex.retail.trademanager.order.list.search/1.0.1';
/** Clerks look for orders by the buyer's phone number or name, too. */
keepSecret(SEARCH, 'search_field');

/** 1 prints one ticket for all parts of the shop, 2 one for each. */
export type SplitPrintType = 1 | 2;

export const SaleOrderService = {
  orderSearch: (request: KQTradeListRequestModel) =>
    callServer(SEARCH, request.toJson(), (result) => KQTradeListRequestResultModel.fromJson(result)),

  getSaleOrderDetailAPI: (orderNo: string, exchangeNo: string | null = null) =>
    callServer(
      'korvex.retailapp.sale.order.query.detail/1.0.0',
      { order_no: orderNo, exchange_no: exchangeNo || null, print_sub_order_ability: true },
      (result) => OrderDetail.fromJson(result),
    ),

  /** 0 takes the mark away. False when the server has left it as it was. */
  addStar: (orderNo: string, star: number) =>
    callServer('korvex.retail.trade.seller.order/1.0.0/star', { order_no: orderNo, star }, (result) =>
      bool.or(false).read(result, 'star'),
    ),

  /** Prints the tickets of some of an order's lines. */
  subOrderPrint: (types: readonly (SplitPrintType | 0)[], itemIds: readonly string[], orderNo: string) =>
    callServer(
      'korvex.retail.printer.api.service.print/1.0.0',
      { split_print_type: types, item_id_list: itemIds, bill_no: orderNo, biz_type: 'OrderSub' },
      () => undefined,
    ),

  /** Whether the shop's print rules let these tickets out: "is_success", and "print_tips" for the clerk. */
  checkPrintConfiguration: () =>
    callServer('korvex.retail.peripheral.query.devicerule/1.0.0', { print_type: 'splitType' }, (result) =>
      record(any).read(result, 'devicerule'),
    ),
};
