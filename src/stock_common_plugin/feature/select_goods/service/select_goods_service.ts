/*
 * Searches goods a page at a time, in the library or at one vendor, and looks up single SKUs by
 * number. Both turn a paged answer into models. The lookup throws when it finds nothing, so
 * `repairGoodsInfo`, which builds on it, then fails before it has touched the line.
 */
import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { callServer, ServiceError } from '@/qel_net_plugin';
import type { StockAbilityCode } from '../../../common/definition/stock_ability_code';
import { StockGoodsAttribute } from '../../../common/definition/stock_goods_attribute';
import { CustomJsonSerialize } from '../../../common/model/custom_json_serialize';
import { sendRequestSpuGoodsDuration } from '../../../common/utils/event_tracker/event_tracker';
import { Goods } from '../../product/model/goods';
import { GoodsSpuModel } from '../model/goods_spu_model';
import { type GoodsSpuRequestModel, goodsSpuRequestJson } from '../model/goods_spu_request_model';

export type GoodsSpuResponseModel = PaginatorResponse<GoodsSpuModel>;

/** Where goods are searched. */
export enum GoodsSource {
  library = 0,
  /** Those of one vendor. */
  vendor = 1,
}

export const GoodsSpuService = {
  async queryGoodsSpuList(
    source: GoodsSource,
    request: GoodsSpuRequestModel,
  ): Promise<GoodsSpuResponseModel> {
    const start = Date.now();
    const path =
      source === GoodsSource.vendor
        ? 'korvex.retail.stock.vendor.goods.spus/1.0.0/search'
        : 'korvex.retail.product.spus/1.0.0/search';
    const found = await callServer(path, goodsSpuRequestJson(request), (result) =>
      PaginatorResponse.shownFromJson(result, (item) => GoodsSpuModel.fromJson(item)),
    );
    // Reached only when the search succeeds, so failed requests are not timed; the time includes
    // reading the answer into models.
    sendRequestSpuGoodsDuration(Date.now() - start);
    return found;
  },
};

const { baseInfo, stock, stockLock, saleNum } = StockGoodsAttribute;

export const GoodsSkuService = {
  /** One SKU by its number. */
  async querySkuDetail(sku_no: string | null, { abilityCode = null as StockAbilityCode | null } = {}) {
    // The server would search for nothing in particular, and the first of all goods would be taken for this one.
    if (!sku_no) throw new ServiceError({ message: '未找到商品' });
    return callServer(
      'korvex.retail.product.search.sku.api/1.0.0/search',
      {
        sku_no,
        ability_code: abilityCode,
        attributes: CustomJsonSerialize.toListJson([baseInfo, stock, stockLock, saleNum]),
      },
      (result) => {
        // Only the first hit counts. One without a `skuId` is refused like an empty page, so
        // callers can rely on having an id.
        const [first] = PaginatorResponse.fromJson(result, (item) => Goods.fromJson(item)).items ?? [];
        if (!first?.skuId) throw new ServiceError({ message: '未找到商品' });
        return first;
      },
    );
  },

  /** Completes a line with what the server knows of its SKU. The line keeps its own name. */
  async repairGoodsInfo<Line extends Goods>(line: Line): Promise<Line> {
    const goods = await GoodsSkuService.querySkuDetail(line.skuNo);
    const { categoryId, unitSettings, isMultiUnit, isShelfLifeWarning, skuLock, name } = goods;
    // These overwrite what the line had, even with null; only a missing `skuLock` becomes false.
    const repaired = { categoryId, unitSettings, isMultiUnit, isShelfLifeWarning, skuLock: skuLock ?? false };
    // Changes the line in place and returns the same object. An empty name still counts as the
    // line's own; only null or undefined takes the server's.
    return Object.assign(line, repaired, { name: line.name ?? name });
  },
};
