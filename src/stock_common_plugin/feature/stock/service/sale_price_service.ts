/*
 * Asks for the store prices of all given SKUs in one request and reads the answer into a list,
 * where a missing `skuId` falls back to 0.
 */
import { callServer } from '@/qel_net_plugin';
import { type Id, idOrText, model, shownListOf, snakeKeys, text } from '@/toolkit/model';

/** What a SKU costs in the store. */
export class SalePriceInfo extends model(
  'SalePriceInfo',
  snakeKeys({ spuId: idOrText, skuId: idOrText.or(0), salePriceStr: text }),
) {}

const prices = shownListOf(() => SalePriceInfo);

export const SalePriceService = {
  queryOfflineRetailPrice: (sku_ids: Id[]) =>
    callServer('korvex.retail.stock.query.saleprice/1.0.0', { sku_ids }, (result) =>
      prices.read(result, 'sale prices'),
    ),
};
