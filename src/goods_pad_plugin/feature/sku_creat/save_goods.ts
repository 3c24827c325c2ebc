import { openRequestsOf } from '@/common_plugin/service/open_requests';
import { createOnce, mayBeSaved } from '@/common_plugin/service/unanswered';
import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import type { GoodsInfoModel } from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';
import { writeJson } from '@/toolkit/host_link';
import type { Id } from '@/toolkit/model';
import type { GoodsForm } from './goods_form';
import { assemblyDateForCreatGoods } from './goods_request';
import { specificationIds } from './specification_ids';

/** What the form would overwrite. SKUs may come in another order each time, and their stock changes with each sale. */
function contentOf({ title, barcode, categoryId, unit, offlineChannel }: GoodsInfoModel) {
  const { measurement, itemPriceParam, itemStockV2Param } = offlineChannel ?? {};
  const skus = itemStockV2Param?.stock?.map((sku) =>
    writeJson([sku.code, sku.price, sku.barcode, sku.skuSpecs]),
  );
  const sold = skus?.length ? skus.sort() : itemPriceParam?.price;
  return writeJson([title, barcode, categoryId, unit, measurement, sold]);
}

const skusOf = (goods: GoodsInfoModel | null) => goods?.offlineChannel?.itemStockV2Param?.stock ?? [];

/**
 * Creates the goods of the form, or changes the one that it has been opened with. False when that has been changed
 * since: then only who `mayOverwrite` it saves.
 */
export async function saveGoods(form: GoodsForm, itemId: Id | null, mayOverwrite: boolean) {
  const openRequests = openRequestsOf();
  const read = async () => (itemId === null ? null : SkuOperateService.getGoodsInfo(itemId));
  const { specifications, goodsInfoModel: opened } = form;
  const ids = specifications.length > 0 ? await specificationIds(specifications, skusOf(await read())) : null;
  // Anew, as late as can be: the till goes on selling.
  const now = await read();
  if (opened && now && !mayOverwrite && contentOf(now) !== contentOf(opened)) return false;
  const request = assemblyDateForCreatGoods(form, ids, now);
  if (itemId === null)
    return createOnce(() => SkuOperateService.queryCreatsOrUpdateGoods(request, false), openRequests);
  // A reply without its id must not make it a new goods.
  const update = { ...request, id: request.id || itemId };
  return mayBeSaved(SkuOperateService.queryCreatsOrUpdateGoods(update, true));
}
