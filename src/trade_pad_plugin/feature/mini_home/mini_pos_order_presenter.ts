/*
 * Fetches pages of orders and single details, and tells whether the till still keeps any. For
 * lists and details isOfflineData picks the source, and both sources give the same models, so a
 * caller can show them alike. The till's orders come as JSON text and are converted here; a
 * request to the server has to pass the check for offline mode first.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { readJson } from '@/toolkit/host_link';
import { any, list, shownListOf } from '@/toolkit/model';
import { MiniPosOfflineOrderConvert } from '@/trade_common_plugin/common/utils/offline/mini_pos_offline_order_convert';
import { OfflineOrderModel } from '@/trade_common_plugin/feature/offline_order/offline_order_model';
import { OrderDetail } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import { KQTradeListRequestResultModel } from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_request_result_model';
import type { KQTradeListRequestModel } from '@/trade_common_plugin/feature/sale_order/kq_trade_list_request_model';
import { SaleOrderService } from '@/trade_common_plugin/feature/sale_order/sale_order_service';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';

/**
 * Gives the orders that can be shown, which may be fewer than the till keeps.
 */
const offlineOrders = shownListOf(() => OfflineOrderModel);

/**
 * Only the page number and size reach the till: a search text or filters in the request change
 * nothing here.
 */
async function getMiniPosOfflineOrderList({ pageNo, pageSize }: KQTradeListRequestModel) {
  const text = await TradeChannel.getOfflineOrders(pageNo, pageSize);
  const orders = offlineOrders.read(text === null ? null : readJson(text), 'offline orders');
  return new KQTradeListRequestResultModel({
    total: orders.length,
    data: orders.map(MiniPosOfflineOrderConvert.convertListData),
  });
}

/**
 * Null means that the till has no text for this number; nothing is parsed or converted then.
 */
async function getMiniPosOfflineOrderDetail(orderNo: string): Promise<OrderDetail | null> {
  const text = await TradeChannel.getOfflineOrderInfo(orderNo);
  if (text === null) return null;
  return MiniPosOfflineOrderConvert.convertDetailData(OfflineOrderModel.fromJson(readJson(text)));
}

const KQTradeMiniPosOrderService = {
  getMiniPosOrderDetail: (orderNo: string) =>
    callServer('korvex.retail.minipos.order.query.detail/1.0.0', { order_no: orderNo }, (result) =>
      OrderDetail.fromJson(result),
    ),
};

/**
 * Has to be awaited before a call to the server: in offline mode it throws, so no request is sent
 * and the caller gets a message for the clerk.
 */
async function requireNetwork() {
  if (await RetailAccount.isOfflineMode())
    throw new ServiceError({ message: '当前处于离线模式，恢复在线模式后请重试' });
}

/** The server's orders, or those that the host keeps until there is network again. */
export const MiniPosOrderPresenter = {
  async getMiniPosOrderList(request: KQTradeListRequestModel, isOfflineData: boolean) {
    if (isOfflineData) return getMiniPosOfflineOrderList(request);
    await requireNetwork();
    return SaleOrderService.orderSearch(request);
  },

  async getMiniPosOrderDetail(orderNo: string, isOfflineData: boolean): Promise<OrderDetail | null> {
    if (isOfflineData) return getMiniPosOfflineOrderDetail(orderNo);
    await requireNetwork();
    return KQTradeMiniPosOrderService.getMiniPosOrderDetail(orderNo);
  },

  async hasOfflineOrder() {
    // One order is enough for the answer, hence page 1 of size 1. A failure isn't caught here:
    // lookForOfflineOrders makes null of it, so that "unknown" isn't taken for "none".
    const text = await TradeChannel.getOfflineOrders(1, 1);
    // One that cannot be shown still waits for its upload.
    return (
      list(any)
        .or([])
        .read(text === null ? null : readJson(text), 'offline orders').length > 0
    );
  },
};
