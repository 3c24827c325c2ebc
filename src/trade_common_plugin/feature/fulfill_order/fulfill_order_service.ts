import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { bool, int } from '@/toolkit/model';
import { TextInfo } from '../order/model/body_row/body_row';
import { OrderPayInfo } from '../order/model/body_row/order_price_info';
import { OrderDetail } from '../order/model/detail/order_detail';
import { KQTradeListRequestResultModel } from '../order/model/list/kq_trade_list_request_result_model';
import { OrderDetailSource, ProcessStatus } from '../order/model/process_status';
import type { FulfilOrderSearchRequest } from './fulfil_order_search_request';

const SEARCH = 'korvex.retail.trademanager.fulfillorder.search/1.0.0';
/** Clerks look for orders by the buyer's phone number or name, too. */
keepSecret(SEARCH, 'search_field');

/** The line of an order that is made, and the step to take. */
export interface ProcessingStep {
  orderNo: string;
  fulfillNo: string;
  orderItemId: string;
  operationCode: string;
}

const isDone = (where: string) => (result: unknown) => bool.or(false).read(result, where);

/** Who sends an order isn't told how it was paid. */
function withoutPayments(detail: OrderDetail) {
  const { sections } = detail.body;
  detail.body.sections = sections.map((rows) =>
    rows.filter((row) => !(row instanceof OrderPayInfo || row instanceof TextInfo)),
  );
  return detail;
}

/** What is to be sent: the parts of orders, each from one warehouse. */
export const FulfillOrderService = {
  async fulfilOrderSearch(request: FulfilOrderSearchRequest) {
    const found = await callServer(SEARCH, request.toJson(), (result) =>
      KQTradeListRequestResultModel.fromJson(result),
    );
    const orderNos = (found.data ?? []).map(({ mainOrderInfo }) => String(mainOrderInfo?.orderNo ?? null));
    void RetailLogChannel.info('fulfilOrderSearch', `_searchOrders, orderNos : [${orderNos.join(', ')}]`);
    return found;
  },

  getSaleOrderDetailAPI: (fulfillNo: string) =>
    callServer(
      'korvex.retailapp.fulfill.order.query.detail/1.0.0',
      { fulfill_order_no: fulfillNo },
      (result) => withoutPayments(OrderDetail.fromJson(result)),
    ),

  /** The tab that has the most to do; null where the server doesn't say which. */
  getDefaultSelectedExpressType: () =>
    callServer('korvex.retail.trademanager.search.tosendtab/1.0.0', null, (result) =>
      int.lenient.read(result, 'tosendtab'),
    ),

  /** Calls another courier for a pack. */
  deliveryRecall: (packId: string, orderNo: string) =>
    callServer(
      'korvex.retail.trademanager.delivery/1.0.0/recall',
      { pack_id: packId, order_no: orderNo },
      isDone('recall'),
    ),

  /** Calls the courier off, also one who would be called automatically. */
  cancelDeliveryCall: (orderNo: string) =>
    callServer(
      'korvex.retail.trademanager.cancelautocall.update/1.0.0',
      { order_no: orderNo },
      isDone('cancelautocall'),
    ),

  requestFulfillDetailSource: (fulfillNo: string) =>
    callServer('korvex.retail.trademanager.fulfillorder/1.0.0/get', { fulfill_no: fulfillNo }, (result) =>
      OrderDetailSource.fromJson(result),
    ),

  /** `isForced` takes the step also where the server has warned. */
  handleGoodsProcessStatus: (step: ProcessingStep, isForced: boolean) =>
    callServer(
      'korvex.retail.ofc.dispatcher.update.processstatus/1.0.2',
      {
        order_no: step.orderNo,
        fulfill_no: step.fulfillNo,
        order_item_id: step.orderItemId,
        operation_code: step.operationCode,
        force_update: isForced,
      },
      (result) => ProcessStatus.fromJson(result),
    ),
};
