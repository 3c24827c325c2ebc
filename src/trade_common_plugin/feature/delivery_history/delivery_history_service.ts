/*
 * Fetches the courier calls made for an order or a fulfilment and turns the answer into models.
 * The answer holds two separate lists, the calls and the packs of goods, which belong together by
 * distId; goodsOf joins them when the goods of a call are wanted. Names of several words are
 * snake_case in the answer, which snakeKeys takes care of.
 */
import { callServer } from '@/qel_net_plugin';
import { int, listOf, model, modelOf, shownListOf, snakeKeys, text } from '@/toolkit/model';

/**
 * One entry in the course of a call. Its names are single words, so they need no snakeKeys.
 */
export class KQTradeDeliveryHistoryDeliveryInfo extends model('KQTradeDeliveryHistoryDeliveryInfo', {
  context: text,
  time: int,
  status: text,
}) {}

class KQTradeDeliveryHistoryExtraInfo extends model(
  'KQTradeDeliveryHistoryExtraInfo',
  snakeKeys({ sentName: text }),
) {}

/** One call of a courier. */
export class KQTradeDeliveryHistoryOrderInfo extends model(
  'KQTradeDeliveryHistoryOrderInfo',
  snakeKeys({
    distId: text,
    deliveryNo: text,
    outDeliveryNo: text,
    companyName: text,
    statusDesc: text,
    transporterName: text,
    transporterPhone: text,
    createTime: text,
    deliveryRemark: text,
    feeDesc: text,
    /** The newest first. */
    data: listOf(() => KQTradeDeliveryHistoryDeliveryInfo),
    extraInfo: modelOf(() => KQTradeDeliveryHistoryExtraInfo),
  }),
) {}

/**
 * A missing num reads as 0, so that it can be used as a number without a check.
 */
export class KQTradeDeliveryHistoryPackItem extends model(
  'KQTradeDeliveryHistoryPackItem',
  snakeKeys({ imgUrl: text, num: int.or(0), title: text }),
) {}

/**
 * The goods that went with one call, found by the distId they share.
 */
class KQTradeDeliveryHistoryPackInfo extends model(
  'KQTradeDeliveryHistoryPackInfo',
  snakeKeys({ distId: text, distItemInfo: listOf(() => KQTradeDeliveryHistoryPackItem) }),
) {}

export class KQTradeDeliveryHistoryList extends model(
  'KQTradeDeliveryHistoryList',
  snakeKeys({
    takeoutOrders: shownListOf(() => KQTradeDeliveryHistoryOrderInfo),
    packInfos: listOf(() => KQTradeDeliveryHistoryPackInfo),
  }),
) {
  /** What a courier was called for. */
  goodsOf({ distId }: KQTradeDeliveryHistoryOrderInfo) {
    // The first pack with the same distId counts. Without packs, without a match or without goods
    // in the pack the result is an empty list, so callers need no check for null.
    return this.packInfos?.find((pack) => pack.distId === distId)?.distItemInfo ?? [];
  }
}

export const KQTradeDeliveryHistoryService = {
  queryDeliveryHistory: (order_no: string | null, fulfill_no: string | null) =>
    callServer(
      'korvex.retail.delivery.takeoutorder.query.history/1.0.0',
      { order_no, fulfill_no },
      (result) => KQTradeDeliveryHistoryList.fromJson(result),
    ),
};
