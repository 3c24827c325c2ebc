import type { Id } from '@/toolkit/model';
import type { GoodsAvailableStatus } from '../../../common/definition/goods_available_status';
import type { StockAbilityCode } from '../../../common/definition/stock_ability_code';
import { CustomJsonSerialize } from '../../../common/model/custom_json_serialize';

/** One page of a search for goods. What is absent is not sent. */
export interface GoodsSpuRequestModel {
  pageNo: number;
  /** A name, a code or a barcode. */
  nameOrCode?: string | null;
  attributes?: readonly number[] | null;
  categoryIds?: readonly Id[] | null;
  lifecycleIds?: readonly Id[] | null;
  onlyAvailable?: GoodsAvailableStatus | null;
  warehouseIds?: readonly Id[] | null;
  abilityCode?: StockAbilityCode | null;
}

const SPU_PAGE_SIZE = 20;

/** Ids that aren't positive stand for "all". */
function idsText(ids: readonly Id[] | null | undefined) {
  const text = CustomJsonSerialize.toIntJsonString(ids ?? []);
  return text === '[]' ? null : text;
}

export const goodsSpuRequestJson = (request: GoodsSpuRequestModel) => ({
  page_no: request.pageNo,
  page_size: SPU_PAGE_SIZE,
  name_or_code: request.nameOrCode,
  attributes: idsText(request.attributes),
  need_stock_info: true,
  category_ids: idsText(request.categoryIds),
  lifecycle_ids: idsText(request.lifecycleIds),
  only_available: request.onlyAvailable,
  warehouse_ids: CustomJsonSerialize.toListJson(request.warehouseIds ?? null),
  ability_code: request.abilityCode,
});
