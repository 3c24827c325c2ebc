import { ListExt } from '@/common_plugin/utils/list_ext';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { currentStore } from '../organisation/stores';
import { type Id, idsOf, type Params, pageOf, refuse, serverApis } from '../shop';
import { boms } from './boms';
import { categoriesBelow } from './categories';
import { type Good, listedGoods } from './goods';
import { skuJson, spuJson } from './goods_json';
import { notifyOrders } from './notify_orders';
import { serials } from './serials';
import { type Spu, spus } from './spus';
import { stockOf } from './stock_of';

const warehouseOf = (params: Params) => idsOf(params.warehouse_ids)[0] ?? currentStore().id;

/** The goods that are for sale, each with its kinds. */
export const listedSpus = () =>
  [...ListExt.groupBy(listedGoods(), ({ spuId }) => spuId)].map(
    ([spuId, kinds]) => [spus.get(spuId), kinds] as const,
  );

/** Whether goods are the ones that a search is for, by a part of their name, a whole code or the end of a barcode. */
export const isNamedSpu = (word: string, spu: Spu, kinds: readonly Good[]) =>
  spu.name.includes(word) ||
  (/^\d{4}$/.test(word) && kinds.some(({ barcode }) => barcode.endsWith(word))) ||
  [spu.code, spu.no, ...kinds.flatMap(({ barcode, skuNo }) => [barcode, skuNo])].includes(word);

/** For what goods can be chosen: what goes out must be there, and what is made needs a recipe. */
const canBeChosen: Record<string, (good: Good, warehouseId: Id | string) => boolean> = {
  stock_out: ({ id }, warehouseId) => stockOf(warehouseId, id) > 0,
  manufacture: ({ id }) => boms.rows.some(({ skuId, isEnabled }) => isEnabled && skuId === id),
};

/** A page of goods by name or code and category; 0 asks only for those that can be chosen. */
function searchSpus(params: Params) {
  const { name_or_code: word = '', only_available, category_ids } = params;
  const warehouseId = warehouseOf(params);
  const wanted = categoriesBelow(idsOf(category_ids).map(Number));
  const isRight = canBeChosen[only_available === 0 ? params.ability_code : ''];
  const found = listedSpus().filter(
    ([spu, kinds]) =>
      isNamedSpu(word, spu, kinds) &&
      (wanted.size === 0 || wanted.has(spu.categoryId)) &&
      (!isRight || kinds.some((good) => isRight(good, warehouseId))),
  );
  return MapExt.camelToSnakeCase(pageOf(found, params, ([spu, kinds]) => spuJson(spu, kinds, warehouseId)));
}

/**
 * What a scanned code can stand for: a thing with that serial number, a SKU, or goods with all their kinds. For an
 * order that was announced, only what is in that.
 */
function scan(params: Params) {
  const code = String(params.scan_no ?? '').trim();
  const warehouseId = warehouseOf(params);
  const usable = { state: 1, message: null, code: 0 };
  const thing = serials.rows.find(({ serialNo }) => serialNo === code);
  const announced = notifyOrders.rows.filter(
    ({ billNo, purchaseNo = billNo }) => purchaseNo === params.biz_bill_no,
  );
  const wanted = listedGoods().filter(
    ({ id }) =>
      announced.length === 0 || announced.some(({ lines }) => lines.some(({ skuId }) => skuId === id)),
  );
  const hits = wanted.flatMap((good) => {
    const skuInfo = () => skuJson(good, warehouseId);
    const isThing = String(thing?.skuId) === String(good.id);
    const isNamed = [good.barcode, good.skuNo, spus.get(good.spuId).code].includes(code);
    return [
      ...(isNamed ? [{ skuInfo: skuInfo(), scanResultInfo: usable }] : []),
      ...(thing && isThing
        ? [
            {
              skuInfo: skuInfo(),
              scanResultInfo: usable,
              stockLotInfo: { lpnId: thing.warehouseId, state: thing.state, serialNo: thing.serialNo },
            },
          ]
        : []),
    ];
  });
  return MapExt.camelToSnakeCase(pageOf(hits, params, (hit) => hit));
}

export default serverApis({
  'korvex.retail.product.spus/1.0.0/search': searchSpus,
  'korvex.retail.stock.vendor.goods.spus/1.0.0/search': searchSpus,

  'korvex.retail.product.spu/1.0.0/queryone': (params) => {
    const spu = spus.get(params.spu_id);
    const kinds = listedGoods().filter(({ spuId }) => spuId === spu.id);
    if (kinds.length === 0) refuse(404, '该商品已删除');
    return MapExt.camelToSnakeCase(spuJson(spu, kinds, warehouseOf(params)));
  },

  'korvex.retail.product.search.sku.api/1.0.0/search': (params) =>
    pageOf(
      listedGoods().filter(({ skuNo }) => skuNo === params.sku_no),
      params,
      (good) => skuJson(good),
    ),

  'korvex.retail.stock.search.sku.item/1.0.0/search': scan,
});
