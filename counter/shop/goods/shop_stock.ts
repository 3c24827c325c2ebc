import { MapExt } from '@/common_plugin/utils/map_ext';
import { currentStore } from '../organisation/stores';
import { idsOf, type Params, pageOf, serverApis } from '../shop';
import { type Good, nameOf } from '../stock/goods';
import { photoText } from '../stock/goods_json';
import { isNamedSpu, listedSpus } from '../stock/goods_search';
import type { Spu } from '../stock/spus';
import { stockOf } from '../stock/stock_of';
import { amountText } from '../stock/texts';
import { findSpu, itemIdOf, offlineIdOf, onlineIdOf } from './item_ids';
import { kindsOf, stockHere } from './kinds';
import { whyFixed } from './set_stock';

const measureOf = (good: Good | undefined) => (good?.isWeighed ? 10 : 0);

function rowJson(spu: Spu, kinds: readonly Good[]) {
  const [first] = kinds;
  const stock = amountText(stockHere(kinds));
  return MapExt.camelToSnakeCase({
    itemId: offlineIdOf(spu),
    imageUrl: photoText(spu),
    goodsNo: spu.no,
    title: spu.name,
    lpnId: currentStore().id,
    productId: spu.id,
    canEditStock: true,
    canEditPlanStock: false,
    canLossStock: true,
    totalStockNumStr: stock,
    spotStockNumStr: stock,
    innerStockNumStr: stock,
    innerSpotStockNumStr: stock,
    barcode: first?.barcode,
    skuNum: kinds.length,
    price: first?.price,
    hasOutStock: false,
    measureType: measureOf(first),
  });
}

/** All that this shop has are things that can be touched. */
const isWanted = ({ is_virtuals, biz_codes }: Params) =>
  !biz_codes && (is_virtuals.length === 0 || is_virtuals.includes(0));

function searchStock(params: Params) {
  const { keyword = '', page, page_size } = params;
  const found = listedSpus().filter(
    ([spu, kinds]) => offlineIdOf(spu) !== null && isWanted(params) && isNamedSpu(keyword.trim(), spu, kinds),
  );
  return MapExt.camelToSnakeCase(
    pageOf(found, { page_no: page, page_size }, ([spu, kinds]) => rowJson(spu, kinds)),
  );
}

function skuJson(itemId: unknown, spu: Spu, good: Good) {
  const stock = stockOf(currentStore().id, good.id);
  const reason = whyFixed(good);
  return {
    ...MapExt.camelToSnakeCase({
      itemId,
      skuId: good.id,
      name: nameOf(good),
      price: good.price,
      stockNum: stock,
      stockNumStr: amountText(stock),
      spotStockNumStr: amountText(stock),
      innerSpotStockStr: amountText(stock),
      totalStockNumStr: amountText(stock),
      canNotEditStockReason: reason,
      canEditStock: reason === null,
      canEditPlanStock: false,
      canLossStock: true,
      lpnId: currentStore().id,
      barcode: good.barcode,
      picture: photoText(spu) ?? '[]',
      pricingStrategy: measureOf(good),
      hasOutStock: false,
    }),
    sku:
      good.specs.length > 0
        ? JSON.stringify(good.specs.map((spec) => MapExt.camelToSnakeCase({ ...spec })))
        : null,
  };
}

export default serverApis({
  'korvex.item.stock.page.query/1.0.0': searchStock,
  'korvex.item.shop.stock.header.get/1.0.0': () => ({
    total_stock: true,
    spot_stock: false,
    plan_stock: false,
  }),

  /** By either number of an item, which each SKU then names. */
  'korvex.item.sku.query.flatByItemIds/1.0.0': ({ item_ids }) =>
    idsOf(item_ids).flatMap((id) => {
      const spu = findSpu(id, itemIdOf, offlineIdOf);
      return spu ? kindsOf(spu).map((good) => skuJson(id, spu, good)) : [];
    }),

  'korvex.item.shopitem.query.bychannelitem/1.0.0': ({ channel_item_id }) => {
    const spu = findSpu(channel_item_id, onlineIdOf);
    return spu ? { shop_item_is_existed: true, shop_item_id: offlineIdOf(spu) } : null;
  },

  'korvex.item.channel.stock.alloction.get/1.0.0': () => [],
});
