/*
 * Keeps recipes that say which materials go into a product, and answers the app's questions about
 * them. The records are built from goods found by place or by name. The calls pick recipes by
 * number, by finished product or by group, and join each to the product data from `skuJson`.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { stores } from '../organisation/stores';
import { type Id, idsOf, type Params, pageOf, records, serverApis } from '../shop';
import { goods, nameOf } from './goods';
import { skuJson } from './goods_json';

/** What one unit of a goods is made of. */
interface Bom {
  /**
   * `GROUP.boms` refers to recipes by this id, not by `no`.
   */
  id: number;
  no: string;
  name: string;
  /**
   * The finished product. Several recipes can share it, as 标准配方 and 豪华配方 do.
   */
  skuId: Id;
  isEnabled: boolean;
  /** In thousandths of the material's unit. */
  materials: { skuId: Id; quantity: number }[];
}

export const boms = records<Bom>('boms', () => {
  const [apples, bananas, oranges, grapes, juice] = [0, 1, 2, 3, 16].map((place) => goods.rows[place]?.id);
  const flour = goods.rows[9]?.id;
  // Undefined when no goods has that name; `bom` then falls back to 0.
  const idOf = (name: string) => goods.rows.find((good) => nameOf(good) === name)?.id;
  const platter = idOf('水果拼盘');
  const cakes = ['水果蛋糕 6 寸', '水果蛋糕 8 寸'].map(idOf);
  // The defaults turn a product or material that wasn't found into id 0. The fixed zeros in `no`
  // give four digits only for ids of one digit.
  const bom = (id: number, name: string, skuId: Id = 0, materials: [Id | undefined, number][] = []) => ({
    id,
    no: `PF000${id}`,
    name,
    skuId,
    isEnabled: true,
    materials: materials.map(([material = 0, quantity]) => ({ skuId: material, quantity })),
  });
  // Each cake gets two recipes: the 6 inch one has ids 4 and 5, the 8 inch one 6 and 7. With `at`
  // = 1 the apple filling takes 100 + 100 = 200 of flour and 250 + 150 = 400 of apples, which is
  // 0.2 and 0.4 of their units.
  return [
    bom(1, '标准配方', platter, [[apples, 200]]),
    bom(2, '豪华配方', platter, [
      [apples, 150],
      [bananas, 100],
      [grapes, 50],
    ]),
    bom(3, '鲜榨配方', juice, [[oranges, 1500]]),
    ...cakes.flatMap((cake, at) => [
      bom(4 + 2 * at, '苹果夹心', cake, [
        [flour, 100 + 100 * at],
        [apples, 250 + 150 * at],
      ]),
      bom(5 + 2 * at, '葡萄夹心', cake, [
        [flour, 100 + 100 * at],
        [grapes, 200 + 100 * at],
      ]),
    ]),
  ];
});

function materialJson({ skuId, quantity }: Bom['materials'][number]) {
  const sku = skuJson(goods.get(skuId));
  // Picks out the fields to send, so the rest of the product data stays behind. `relateCombineNum`
  // below remains in thousandths.
  const { categoryId, name, skuNo, spuId, specifications, unit, stockNum, sellStockCount } = sku;
  const shown = { categoryId, name, skuNo, spuId, specifications, unit, stockNum, sellStockCount };
  return { ...shown, skuId, lpnId: stores.rows[0]?.id, relateCombineNum: quantity, hasSubMaterials: 0 };
}

const bomJson = ({ no, name, isEnabled }: Bom) => ({
  bomNo: no,
  name,
  status: isEnabled ? 1 : 0,
  lpnId: stores.rows[0]?.id,
});

/**
 * Compares as text, so an id sent as a string matches a numeric one.
 */
const wanted = (list: unknown, value: Id | string) => idsOf(list).map(String).includes(String(value));

/** Products that are made together, by these recipes. */
export const GROUP = { id: 1, name: '鲜切水果组', boms: [1, 3] };

/**
 * The page size is set over whatever the app sent, so the small group fits on one page.
 */
const group = (params: Params) =>
  pageOf(
    boms.rows.filter(({ id }) => GROUP.boms.includes(id)),
    { ...params, page_size: 200 },
    ({ no, skuId }) => {
      const { name, photoUrl, skuCode, skuNo, specifications, spuId, unit } = skuJson(goods.get(skuId));
      return MapExt.camelToSnakeCase({
        bomNo: no,
        skuId,
        productName: name,
        pictureUrl: photoUrl,
        skuCode,
        skuNo,
        specifications,
        spuId,
        unit,
        warehouseId: stores.rows[0]?.id,
      });
    },
  );

/**
 * The first call returns recipes by number whether enabled or not, with their materials. The
 * second returns only enabled recipes for the wanted products, without materials.
 */
export default serverApis({
  'korvex.retail.stock.query.bompage/1.0.0': (params) =>
    pageOf(
      boms.rows.filter(({ no }) => params.bom_nos.includes(no)),
      params,
      (bom) => ({
        ...MapExt.camelToSnakeCase({ ...bomJson(bom), skuId: bom.skuId, spuId: goods.get(bom.skuId).spuId }),
        relate_skus: bom.materials.map((material) => MapExt.camelToSnakeCase(materialJson(material))),
      }),
    ),

  'korvex.retail.product.search.bom.search/1.0.0': (params) =>
    pageOf(
      boms.rows.filter(({ skuId, isEnabled }) => isEnabled && wanted(params.finished_sku_ids, skuId)),
      params,
      (bom) => {
        const { name, skuNo, specifications, unit } = skuJson(goods.get(bom.skuId));
        return MapExt.camelToSnakeCase({
          ...bomJson(bom),
          finishedSkuId: bom.skuId,
          finishedSkuName: name,
          finishedSkuNo: skuNo,
          finishedSkuSpec: specifications,
          finishedSkuUnit: unit,
        });
      },
    ),

  'korvex.retail.stock.get.manufacturegroup/1.0.0': group,
});
