/*
 * Offers named lists of goods from which a stock check can start. Templates are built from places
 * in the goods table and tied to stores. A search pages through those that apply to a store, and a
 * second call pages through the goods of one template with the stock data of a warehouse.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { stores } from '../organisation/stores';
import { type Id, moment, type Params, pageOf, records, refuse, serverApis } from '../shop';
import { type Good, goods, listedGoods } from './goods';
import { skuJson } from './goods_json';

/** A named list of goods that a stock check can begin with. */
interface CheckTemplate {
  id: number;
  no: string;
  name: string;
  /** The stores that it is for; all when there are none. */
  storeIds: number[];
  skuIds: Id[];
}

/**
 * Places in `goods.rows`, not ids, so reordering the goods changes what the first template holds.
 */
const [CRACKERS, MILK, BRACELET] = [19, 11, 26];

export const checkTemplates = records<CheckTemplate>('check_templates', () => {
  const [here = 0, there = 0] = stores.rows.map(({ id }) => id);
  const mixed = [CRACKERS, MILK, BRACELET].map((place) => goods.rows[place]);
  // Places without goods are dropped, so a template can hold fewer goods than were chosen, or
  // none.
  const template = (id: number, name: string, storeIds: number[], chosen: (Good | undefined)[]) => ({
    id,
    no: `PDMB${String(id).padStart(4, '0')}`,
    name,
    storeIds,
    skuIds: chosen.flatMap((good) => good?.id ?? []),
  });
  const shelves = Array.from({ length: 22 }, (_, index) => index + 1);
  // Shelf 1 gets id 4 and goods rows 0 to 5, shelf 2 gets id 5 and rows 6 to 11, and so on to id
  // 25. A shelf beyond the end of the goods is empty.
  return [
    template(1, '每周抽盘', [here], mixed),
    template(2, '全店盘点', [], listedGoods()),
    template(3, '城西店月盘', [there], goods.rows.slice(0, 5)),
    ...shelves.map((shelf, index) =>
      template(4 + index, `${shelf}号货架`, [here, there], goods.rows.slice(index * 6, index * 6 + 6)),
    ),
  ];
});

/**
 * An empty store list means all stores, so `||` replaces its length of 0 with the number of
 * stores, and `relationType` is 0.
 */
const templateJson = ({ id, no, name, storeIds }: CheckTemplate) =>
  MapExt.camelToSnakeCase({
    id,
    templateNo: no,
    templateName: name,
    modifierName: null,
    updatedAt: moment(-30),
    applicableNum: storeIds.length || stores.rows.length,
    relationType: storeIds.length > 0 ? 1 : 0,
    storeInfos: storeIds.map((storeId) => ({ lpnId: storeId, lpnName: stores.get(storeId).name })),
  });

function search(params: Params) {
  // Without a store id this is 0, which switches the store filter off.
  const storeId = Number(params.apply_lpn_id ?? 0);
  const found = checkTemplates.rows.filter(
    ({ storeIds }) => !storeId || storeIds.length === 0 || storeIds.includes(storeId),
  );
  return MapExt.camelToSnakeCase(pageOf(found, params, templateJson));
}

/** Here, and nowhere else, the server says yes with a 2. */
const yes = (flag: unknown) => (flag === 1 || flag === true ? 2 : 1);

function templateGoods(params: Params) {
  const template = checkTemplates.rows.find(({ no }) => no === params.template_no);
  if (!template) refuse(404, `没有找到盘点模板 ${params.template_no}`);
  // Ids are compared as text, so numbers and strings match. The result follows the order of
  // `listedGoods`, not that of the template, and leaves out goods that are no longer listed.
  const wanted = new Set(template.skuIds.map(String));
  const found = listedGoods().filter(({ id }) => wanted.has(String(id)));
  const page = pageOf(found, params, (good) => {
    const sku = skuJson(good, params.warehouse_id);
    // The flags must come after the spread, since they replace the product's own values with 2 or
    // 1.
    return {
      ...sku,
      productName: sku.name,
      pictureUrl: sku.photoUrl,
      isSerialItem: yes(sku.isSerialItem),
      isLotCodeItem: yes(sku.isLotCodeItem),
      isMultiUnit: yes(sku.isMultiUnit),
    };
  });
  // Converts the whole page at once, so the rows above keep camel case keys.
  return MapExt.camelToSnakeCase(page);
}

export default serverApis({
  'korvex.retail.stockcheck.search.template/1.0.0': search,
  'korvex.retail.stockcheck.get.templateItem/1.0.0': templateGoods,
});
