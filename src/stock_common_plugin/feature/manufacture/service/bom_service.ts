/*
 * Looks up bills of materials either by their own numbers or by the SKU ids of the products made.
 * Both lookups cut their keys into parts, send one request per part through `search`, drop the
 * bills that are not `vailable`, and return a map. A key without a usable bill is therefore
 * missing from the map, and callers have to expect that.
 */
import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { ListExt } from '@/common_plugin/utils/list_ext';
import { callServer } from '@/qel_net_plugin';
import type { Id } from '@/toolkit/model';
import { SupplyBatchUtil } from '../../../common/utils/batch/batch_query_util';
import { StockUtils } from '../../../common/utils/stock_utils';
import { StockProductBom, StockProductBomDirty } from '../model/stock_product_bom';

/** What each search brings of a bill of materials, as the server numbers it. */
const WITH_MATERIALS = [2, 3];
const HEADERS = [1, 2, 3];

const search = async <Bom>(path: string, params: object, read: (item: unknown) => Bom): Promise<Bom[]> => {
  // `params` is spread last, so a caller's own `idempotent_no` would replace the one made here.
  const request = { idempotent_no: StockUtils.idempotentNo(), ...params };
  const { items } = await callServer(path, request, (result) =>
    PaginatorResponse.shownFromJson(result, read),
  );
  return items ?? [];
};

/** One part after another; each has one page only. */
async function searchInParts<Key>(
  keys: readonly Key[],
  size: number,
  searchPart: (part: Key[]) => Promise<StockProductBom[]>,
): Promise<StockProductBom[]> {
  const found: StockProductBom[] = [];
  // Each part is awaited before the next is sent, and one failing part rejects the whole search.
  // No page number is sent, so `size` has to fit the `page_size` of the caller: 20 numbers go with
  // a page of 20 bills.
  for (const part of SupplyBatchUtil.spiltItems(keys, size)) found.push(...(await searchPart(part)));
  return found.filter(({ vailable }) => vailable);
}

/** Bills of materials that are in use. */
export const bomService = {
  /** With their materials, by number. */
  async batchSearchSkuBomsPage(bomNos: readonly string[], warehouse_id: Id | null = null) {
    const found = await searchInParts(bomNos, 20, (bom_nos) =>
      search(
        'korvex.retail.stock.query.bompage/1.0.0',
        { bom_nos, warehouse_id, attributes: WITH_MATERIALS, page_size: 20 },
        (item) => StockProductBom.fromJson(item),
      ),
    );
    return ListExt.toMap(found, ({ bomNo }) => bomNo);
  },

  /** Those of each product, by its SKU id. */
  async batchSearchSkuBomsRelation(skuIds: readonly Id[], warehouse_id: Id | null = null) {
    const found = await searchInParts(skuIds, 40, (finished_sku_ids) =>
      search(
        'korvex.retail.product.search.bom.search/1.0.0',
        { finished_sku_ids, warehouse_id, attributes: HEADERS, status: 1, page_size: 200 },
        (item) => StockProductBomDirty.fromJson(item).toStockProductBom,
      ),
    );
    // The group keeps several bills per product; `addRecipes` chooses the first of them.
    return ListExt.groupBy(found, ({ skuId }) => skuId as Id);
  },
};
