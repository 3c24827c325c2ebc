/*
 * Fetches the exchanges made on an order, and the detail of a single one. The list comes first:
 * its items bear the exchangeNo that the detail query needs beside the order number. The detail
 * holds its order in the same model as the order list, so code that reads a listed order can read
 * this one too.
 */
import { callServer } from '@/qel_net_plugin';
import { bool, int, model, modelOf, shownListOf, snakeKeys, text } from '@/toolkit/model';
import { KQTradeListDataModel } from '../order/model/list/kq_trade_list_data_model';

/** Goods of an order that were swapped for others; amounts in fen. */
export class ExchangeOrderItem extends model(
  'ExchangeOrderItem',
  snakeKeys({
    orderNo: text,
    operator: text,
    exchangeTime: int,
    /** Whether the buyer got money back; else he has paid some. */
    isRefund: bool,
    realPrice: int,
    refundFee: int,
    exchangeNo: text,
    itemNum: int,
    isOnlineOrder: bool,
    refundId: text,
  }),
) {}

/**
 * Only the envelope of the list: queryExchangeList takes the list out, so callers don't meet this
 * class.
 */
class ExchangeResponseModel extends model(
  'ExchangeResponseModel',
  snakeKeys({ exchangeOrderList: shownListOf(() => ExchangeOrderItem) }),
) {}

export class ExchangeDetailResponseModel extends model(
  'ExchangeDetailResponseModel',
  snakeKeys({ orderDetailResponse: modelOf(() => KQTradeListDataModel) }),
) {}

export const ExchangeService = {
  queryExchangeList: (order_no: string) =>
    callServer(
      'korvex.retail.trademanager.exchange.order.list/1.0.0',
      { order_no },
      (result) => ExchangeResponseModel.fromJson(result).exchangeOrderList,
    ),

  // Gives back the whole envelope, unlike the list query; the order is in its orderDetailResponse.
  queryExchangeDetail: (order_no: string, exchange_no: string) =>
    callServer(
      'korvex.retail.trademanager.exchange.detail.query/1.0.0',
      { order_no, exchange_no },
      (result) => ExchangeDetailResponseModel.fromJson(result),
    ),
};
