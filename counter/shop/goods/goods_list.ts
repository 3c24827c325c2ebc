/*
 * Searches the goods for the list in the back office and answers with a page of rows. A row sums
 * up the kinds of a goods, with stock split into that of the store and that of the central
 * warehouse. Name, display state and category must all match, and the filters run before the page
 * is cut.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { CENTRAL_WAREHOUSE } from '../organisation/warehouses';
import { type Params, pageOf, serverApis } from '../shop';
import { categories, categoriesBelow } from '../stock/categories';
import type { Good } from '../stock/goods';
import { photoText } from '../stock/goods_json';
import { isNamedSpu, listedSpus } from '../stock/goods_search';
import { among } from '../stock/search_words';
import type { Spu } from '../stock/spus';
import { stockOf } from '../stock/stock_of';
import { itemIdOf, offlineIdOf, onlineIdOf, spuIdOf } from './item_ids';
import { stockHere } from './kinds';

/**
 * Needs at least one kind, since the lowest price of none would be Infinity. Kinds at 1250 and
 * 1500 show 1250.
 */
function rowJson(spu: Spu, kinds: readonly Good[]) {
  const stock = stockHere(kinds);
  // What the central warehouse holds counts as the online stock.
  const online = kinds.reduce((sum, { id }) => sum + stockOf(CENTRAL_WAREHOUSE, id), 0);
  const [first] = kinds;
  return {
    itemId: itemIdOf(spu),
    categoryId: spu.categoryId,
    categoryName: categories.find(spu.categoryId)?.name ?? null,
    price: Math.min(...kinds.map(({ price }) => price)),
    title: spu.name,
    imageUrl: photoText(spu),
    skuSize: first?.specs.length ? kinds.length : 0,
    isDisplay: spu.isDisplayed ? 1 : 0,
    totalStock: stock + online,
    barCode: first?.barcode,
    idSummary: { onlineItemId: onlineIdOf(spu), offlineItemId: offlineIdOf(spu), spuId: spuIdOf(spu) },
    stockSummary: { sumStock: stock + online, offlineStock: stock, onlineStock: online },
    pricingStrategy: first?.isWeighed ? 10 : 0,
  };
}

/** A page of the goods, a row each, however many kinds they have. */
function search({ keyword = '', is_displays, category_ids, page, page_size }: Params) {
  // Choosing a category finds the goods in those below it too. An empty choice is handled apart,
  // in the filter, and lets each category through.
  const wanted = categoriesBelow(category_ids);
  const found = listedSpus().filter(
    ([spu, kinds]) =>
      isNamedSpu(keyword.trim(), spu, kinds) &&
      among(is_displays, spu.isDisplayed ? 1 : 0) &&
      (category_ids.length === 0 || wanted.has(spu.categoryId)),
  );
  return MapExt.camelToSnakeCase(
    pageOf(found, { page_no: page, page_size }, ([spu, kinds]) => rowJson(spu, kinds)),
  );
}

export default serverApis({ 'korvex.item.lite.product.search/1.0.0': search });
