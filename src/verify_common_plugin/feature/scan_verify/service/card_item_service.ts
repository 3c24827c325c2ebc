/*
 * Takes uses off a card for one of its services and fetches the record of a used card. Taking uses
 * goes through `consume`, because a lost answer leaves open whether they are gone; the record is a
 * plain read through `callServer`. The two treat the store differently: a consumption sends the
 * one it is given, even null, while the record request asks for the account's first store.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import type { Id } from '@/toolkit/model';
import type { CardItemPrepare, CardItemServiceItem } from '../model/card_item_prepare';
import { CardItemVerifyDetailModel } from '../model/card_item_verify_detail_model';
import { appendStoreLpnId } from './append_store_lpn_id';
import { consume } from './consume';

const CONSUME = 'korvex.retail.card.create.consume/1.0.0';
keepSecret(CONSUME, 'card_no', 'card_code');

interface Consumption {
  card: CardItemPrepare;
  service: CardItemServiceItem;
  count: number;
  storeLpnId: Id | null;
}

/** Uses that are left for a service of a card. */
export const usesLeft = (card: CardItemPrepare | null, service: CardItemServiceItem | null) =>
  Math.max(0, service?.remainingCount ?? card?.remainingCount ?? 0);

export const CardItemService = {
  /** Takes uses of a card for one of its services. */
  consumeTimesCardOrder({ card, service, count, storeLpnId }: Consumption) {
    // `left_times` is what remains after this consumption: 5 left and a count of 2 give 3, and a
    // count above the rest gives 0, not a negative number.
    const goods = MapExt.present({
      goods_id: service.goodsId,
      verify_count: count,
      left_times: Math.max(0, usesLeft(card, service) - count),
      sku_id: service.skuId,
      unified_item_id: service.unifiedItemId,
      unified_sku_id: service.unifiedSkuId,
      goods_name: service.goodsName || null,
      sku_spec: service.skuSpec || null,
      original_price: service.originalPrice ?? card.salesPrice,
      single_use_price: service.singleUsePrice,
    });
    const params = {
      card_no: card.cardNo,
      card_type: card.cardType ?? 0,
      card_code: card.verifyCode,
      code_type: card.codeType,
      card_name: card.cardName,
      expire_time: card.expireTime,
      service_goods_list: [goods],
      buyer_id: card.buyerId,
      sub_lpn_id: storeLpnId,
    };
    // The reader ignores the answer's content, so the caller learns of success just by the promise
    // resolving.
    return consume(CONSUME, params, () => {});
  },

  /** The record of a used card. */
  async requestCardItemVerifyDetail(recordId: Id) {
    const params = await appendStoreLpnId({ record_id: recordId, aggregate_coupon_type: 101 });
    return callServer('korvex.retail.verificationrecords.get.aggregate/1.0.0', params, (result) =>
      CardItemVerifyDetailModel.fromJson(result),
    );
  },
};
