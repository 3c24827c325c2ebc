import { openRequestsOf } from '@/common_plugin/service/open_requests';
import { createOnce, mayBeSaved } from '@/common_plugin/service/unanswered';
import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import {
  type GoodsInfoModel,
  SpecinfoParamsModel,
} from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';
import { writeJson } from '@/toolkit/host_link';
import type { Id } from '@/toolkit/model';
import type { GoodsForm, SkuCreatItemState } from './goods_form';
import { assemblyDateForCreatGoods, type SpecificationIds, valueIdOf } from './goods_request';

/** Asks anew each time: values that were made for a goods which then could not be saved are among them. */
async function specificationIds(items: readonly SkuCreatItemState[]): Promise<SpecificationIds> {
  const { dictId, propName, skuProperties } = await SkuOperateService.getDefaultSpecification();
  const known = new Set(skuProperties.map(({ propValue }) => propValue));
  const missing = items
    .filter((item) => valueIdOf(item) === null && !known.has(item.name.value))
    .map(({ name }) => ({ prop_value: name.value, dict_id: dictId }));
  const made = missing.length > 0 ? await SkuOperateService.addSpecificationItems(missing) : [];
  return {
    item: new SpecinfoParamsModel({ id: dictId, text: propName }),
    values: new Map(
      [...skuProperties, ...made].flatMap(({ propValue, dictId: id }) =>
        id === null ? [] : [[propValue ?? '', id]],
      ),
    ),
  };
}

/** What the form would overwrite. SKUs may come in another order each time, and their stock changes with each sale. */
function contentOf({ title, barcode, categoryId, unit, offlineChannel }: GoodsInfoModel) {
  const { measurement, itemPriceParam, itemStockV2Param } = offlineChannel ?? {};
  const skus = itemStockV2Param?.stock?.map((sku) =>
    writeJson([sku.code, sku.price, sku.barcode, sku.skuSpecs]),
  );
  const sold = skus?.length ? skus.sort() : itemPriceParam?.price;
  return writeJson([title, barcode, categoryId, unit, measurement, sold]);
}

/**
 * Creates the goods of the form, or changes the one that it has been opened with. False when that has been changed
 * since: then only who `mayOverwrite` it saves.
 */
export async function saveGoods(form: GoodsForm, itemId: Id | null, mayOverwrite: boolean) {
  const openRequests = openRequestsOf();
  const { specifications } = form;
  const ids = specifications.length > 0 ? await specificationIds(specifications) : null;
  const now = itemId === null ? null : await SkuOperateService.getGoodsInfo(itemId);
  const { goodsInfoModel: opened } = form;
  if (opened && now && !mayOverwrite && contentOf(now) !== contentOf(opened)) return false;
  const request = assemblyDateForCreatGoods(form, ids, now);
  if (itemId === null)
    return createOnce(() => SkuOperateService.queryCreatsOrUpdateGoods(request, false), openRequests);
  // A reply without its id must not make it a new goods.
  const update = { ...request, id: request.id || itemId };
  return mayBeSaved(SkuOperateService.queryCreatsOrUpdateGoods(update, true));
}
