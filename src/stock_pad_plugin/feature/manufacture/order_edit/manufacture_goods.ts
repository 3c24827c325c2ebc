import type { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import { NO_BOM } from '@/stock_common_plugin/feature/manufacture/model/stock_product_bom';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import type { GoodsSpuRequestModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_request_model';
import type { Id } from '@/toolkit/model';
import { fromLibrary } from '../../../common/widget/stock_receipt/goods_select/goods_select_state';
import type { ManufactureOrder, ManufactureShop } from './manufacture_shop';

/** The group whose products the order makes, and no others; null for an order of any products. */
export const groupOf = ({ manufactureGroupId }: ManufactureOrderDetail): Id | null =>
  (manufactureGroupId ?? 0) > 0 ? manufactureGroupId : null;

/** Finds out how goods without specifications are made. The others ask when their panel opens. */
async function learnRecipes(
  { recipes }: ManufactureShop,
  found: readonly GoodsSpuModel[],
  ofGroup?: Map<Id, string | null>,
) {
  const plain = found.flatMap((spu) =>
    spu.isNonSpec && spu.skus?.[0] ? [{ spu, skuId: spu.skus[0].skuId }] : [],
  );
  const products = plain.map(({ skuId }) => new ManufactureOrderGoods({ skuId }));
  await ManufactureService.addRecipes(products);
  for (const [at, { spu, skuId }] of plain.entries()) {
    const { productBoms = null, appProductBom = null } = products[at] ?? {};
    const own = productBoms?.find(({ bomNo }) => bomNo === ofGroup?.get(skuId));
    recipes.set(skuId, { productBoms, appProductBom: own ?? appProductBom });
    if (!appProductBom) spu.unavailableTag ||= NO_BOM;
  }
}

/** The products of a group come all at once, and without their stock. */
async function queryManufacturGroupGoods(
  order: ManufactureOrder,
  groupId: Id,
  { pageNo, nameOrCode }: GoodsSpuRequestModel,
) {
  if (pageNo > 1) return { items: [] };
  const found = await ManufactureService.searchManufacturGroupsDetail(groupId, nameOrCode ?? '');
  const items = found.map(({ toGoodsSpuModel }) => toGoodsSpuModel);
  const skuIds = found.map(({ skuId }) => skuId);
  const [stock] = await Promise.all([
    order.tileStock.ask(order, skuIds),
    learnRecipes(order.shop, items, new Map(found.map(({ skuId, bomNo }) => [skuId, bomNo]))),
  ]);
  for (const [at, skuId] of skuIds.entries())
    Object.assign(items[at] ?? {}, { stockNum: stock.get(skuId)?.inSaleStock ?? null });
  return { items };
}

/** A page of goods to choose from: those of the order's group, or of the whole shop. */
export async function queryGoodsList(order: ManufactureOrder, request: GoodsSpuRequestModel) {
  const groupId = groupOf(order.detail);
  if (groupId !== null) return queryManufacturGroupGoods(order, groupId, request);
  const found = await fromLibrary(request);
  await learnRecipes(order.shop, found.items ?? []);
  return found;
}

/** Gives products a recipe and its materials. */
export async function completeProducts(
  { shop: { recipes } }: ManufactureOrder,
  lines: readonly ManufactureOrderGoods[],
) {
  for (const line of lines) if (!line.productBoms) Object.assign(line, recipes.get(line.skuId));
  await ManufactureService.addMaterials(lines);
}
