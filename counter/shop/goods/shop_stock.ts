/*
 * Answers the stock pages of the app: a searchable list of goods, the SKUs of chosen items, the
 * columns to show and the share of each sales channel. Amounts are added up in thousandths from
 * what the store can sell of each kind, and turned into text last. A row stands for a whole SPU
 * and sums up its kinds, while an SKU entry shows one kind alone.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { currentStore } from '../organisation/stores';
import { idsOf, type Params, pageOf, serverApis } from '../shop';
import { type Good, nameOf } from '../stock/goods';
import { photoText } from '../stock/goods_json';
import { isNamedSpu, listedSpus } from '../stock/goods_search';
import type { Spu } from '../stock/spus';
import { amountText } from '../stock/texts';
import { findSpu, itemIdOf, offlineIdOf, onlineIdOf } from './item_ids';
import { kindsOf } from './kinds';
import { salesChannels, shareOf } from './sales_channels';
import {
  isPlanned,
  isSuppliedFromOutside,
  type Sellable,
  sellableOf,
  stockColumns,
  totalOf,
} from './sellable';
import { whyFixed } from './set_stock';

/** What the store keeps back for those who come in, in thousandths. */
const SAFE_STOCK = 2000;

/**
 * Counts as not weighed when there is no kind at all.
 */
const measureOf = (good: Good | undefined) => (good?.isWeighed ? 10 : 0);

/**
 * Keeps the three sorts of stock apart, as channels get different percentages of them; an empty
 * list gives zeros.
 */
const sumOf = (all: readonly Sellable[]): Sellable =>
  all.reduce(
    (sum, { spot, plan, outer }) => ({
      spot: sum.spot + spot,
      plan: sum.plan + plan,
      outer: sum.outer + outer,
    }),
    { spot: 0, plan: 0, outer: 0 },
  );

/**
 * Each kind is rounded down before adding, since halves of two kinds don't make a whole one. Two
 * counted kinds with 3000 each in a channel with 50 percent give 1000 + 1000, not 3000.
 */
const channelStocksOf = (kinds: readonly Good[]) =>
  salesChannels.map((channel) => ({
    channel: channel.channel,
    channel_name: channel.name,
    total_stock_num_str: amountText(
      kinds.reduce((sum, good) => sum + shareOf(channel, sellableOf(good), good.isWeighed), 0),
    ),
  }));

/**
 * Barcode, price and measure are those of the first kind, even where the others differ. The stock
 * can be edited as soon as one kind allows it; which one is told only by the SKU entries.
 */
function rowJson(spu: Spu, kinds: readonly Good[]) {
  const [first] = kinds;
  const stock = sumOf(kinds.map(sellableOf));
  return MapExt.camelToSnakeCase({
    itemId: offlineIdOf(spu),
    imageUrl: photoText(spu),
    goodsNo: spu.no,
    title: spu.name,
    lpnId: currentStore().id,
    isPlanStockOn: kinds.some(isPlanned),
    productId: spu.id,
    canEditStock: kinds.some((good) => whyFixed(good) === null),
    canEditPlanStock: kinds.some(isPlanned),
    canLossStock: true,
    totalStockNumStr: amountText(totalOf(stock)),
    spotStockNumStr: amountText(stock.spot),
    innerStockNumStr: amountText(stock.spot + stock.plan),
    innerSpotStockNumStr: amountText(stock.spot),
    innerPlanStockNumStr: amountText(stock.plan),
    safeStockNumStr: amountText(SAFE_STOCK),
    channelStocks: channelStocksOf(kinds),
    barcode: first?.barcode,
    skuNum: kinds.length,
    price: first?.price,
    hasOutStock: kinds.some(isSuppliedFromOutside),
    outerStockNumStr: amountText(stock.outer),
    measureType: measureOf(first),
  });
}

/** All that this shop has are things that can be touched. */
const isWanted = ({ is_virtuals, biz_codes }: Params) =>
  !biz_codes && (is_virtuals.length === 0 || is_virtuals.includes(0));

function searchStock(params: Params) {
  const { keyword = '', page, page_size } = params;
  // Goods without a number in the store are left out, as the rows are named by that number.
  const found = listedSpus().filter(
    ([spu, kinds]) => offlineIdOf(spu) !== null && isWanted(params) && isNamedSpu(keyword.trim(), spu, kinds),
  );
  return MapExt.camelToSnakeCase(
    pageOf(found, { page_no: page, page_size }, ([spu, kinds]) => rowJson(spu, kinds)),
  );
}

/**
 * Takes the item's number as the caller sent it, so that the answer can be matched to the
 * question. The stockNum is the shelf stock in plain thousandths, while the texts beside it are
 * made by amountText. Specifications get their keys converted one by one, before they become a
 * JSON string.
 */
function skuJson(itemId: unknown, spu: Spu, good: Good) {
  const stock = sellableOf(good);
  const reason = whyFixed(good);
  return {
    ...MapExt.camelToSnakeCase({
      itemId,
      skuId: good.id,
      name: nameOf(good),
      price: good.price,
      stockNum: stock.spot,
      stockNumStr: amountText(totalOf(stock)),
      spotStockNumStr: amountText(stock.spot),
      innerPlanStockStr: amountText(stock.plan),
      innerSpotStockStr: amountText(stock.spot),
      outerStockStr: amountText(stock.outer),
      totalStockNumStr: amountText(totalOf(stock)),
      safeStockStr: amountText(SAFE_STOCK),
      channelStocks: channelStocksOf([good]),
      canNotEditStockReason: reason,
      canEditStock: reason === null,
      canEditPlanStock: isPlanned(good),
      canLossStock: true,
      lpnId: currentStore().id,
      barcode: good.barcode,
      picture: photoText(spu) ?? '[]',
      pricingStrategy: measureOf(good),
      hasOutStock: isSuppliedFromOutside(good),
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
    spot_stock: stockColumns.spot.value,
    plan_stock: stockColumns.plan.value,
    outer_stock: stockColumns.outer.value,
  }),

  /** By either number of an item, which each SKU then names. */
  'korvex.item.sku.query.flatByItemIds/1.0.0': ({ item_ids }) =>
    idsOf(item_ids).flatMap((id) => {
      // SPU 5 is found by 5000005 and by 7000005, but not by its online number 6000005. A number
      // that fits nothing adds no entries instead of failing the whole request.
      const spu = findSpu(id, itemIdOf, offlineIdOf);
      return spu ? kindsOf(spu).map((good) => skuJson(id, spu, good)) : [];
    }),

  'korvex.item.shopitem.query.bychannelitem/1.0.0': ({ channel_item_id }) => {
    // Leads from the online number to that of the store: 6000005 gives 7000005.
    const spu = findSpu(channel_item_id, onlineIdOf);
    return spu ? { shop_item_is_existed: true, shop_item_id: offlineIdOf(spu) } : null;
  },

  'korvex.item.channel.stock.alloction.get/1.0.0': () =>
    salesChannels.map(({ channel, name, spot, plan }) => ({
      channel,
      channel_name: name,
      sub_lpn_id: currentStore().id,
      spot_allocation_percent: spot,
      plan_allocation_percent: plan,
    })),
});
