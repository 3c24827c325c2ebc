/*
 * Builds the bodies of two goods queries from typed criteria, renaming fields to the server's
 * snake_case and writing lists as JSON text. The functions only build objects; sending them is
 * left to the caller.
 */
import type { Id } from '@/toolkit/model';
import type { StockAbilityCode } from '../../../common/definition/stock_ability_code';
import type { StockGoodsAttribute } from '../../../common/definition/stock_goods_attribute';
import { CustomJsonSerialize } from '../../../common/model/custom_json_serialize';
import { StockUtils } from '../../../common/utils/stock_utils';

/**
 * Every field is optional, so a caller names only what narrows its search.
 */
export interface StockProductRequest {
  attributes?: StockGoodsAttribute[];
  /**
   * Missing and empty mean the same: null goes out, not an empty list.
   */
  warehouseIds?: Id[];
  pageSize?: number;
  pageNo?: number;
  abilityCode?: StockAbilityCode;
  childCategory?: boolean;
  bizBillNo?: string;
  globalOrderType?: number;
  globalDetailType?: number;
  scanNo?: string;
  /**
   * Sent only above 0. With 0, a negative number or nothing given, product_type is null, so 0
   * cannot be used to ask for a type of its own.
   */
  productType?: number;
}

/** A search for goods, as when a code is scanned. What isn't given is not sent. */
export const stockProductRequest = (request: StockProductRequest) => ({
  attributes: CustomJsonSerialize.toListJson(request.attributes ?? null),
  warehouse_ids: request.warehouseIds?.length ? CustomJsonSerialize.toListJson(request.warehouseIds) : null,
  page_size: request.pageSize,
  page_no: request.pageNo,
  ability_code: request.abilityCode,
  child_category: request.childCategory,
  biz_bill_no: request.bizBillNo,
  global_order_type: request.globalOrderType,
  global_detail_type: request.globalDetailType,
  scan_no: request.scanNo,
  product_type: (request.productType ?? 0) > 0 ? request.productType : null,
});

/** One product with all its SKUs. */
export const stockSpuGoodsDetailRequest = (
  spuId: Id,
  warehouseIds: readonly (Id | null)[],
  attributes: readonly (number | null)[],
) => ({
  idempotent_no: StockUtils.idempotentNo(),
  spu_id: spuId,
  warehouse_ids: CustomJsonSerialize.toIntJsonString(warehouseIds),
  attributes: CustomJsonSerialize.toIntJsonString(attributes),
});
