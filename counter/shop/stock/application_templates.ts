/*
 * Serves ready-made lists of goods for filling an application. The records are built from the
 * goods table; a search pages through them by number or name, and a second call turns the goods of
 * one template into app items.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { type Id, type Params, pageOf, records, refuse, serverApis } from '../shop';
import { goods, listedGoods } from './goods';
import { skuJson } from './goods_json';

/** A list of goods that the store asks for again and again. */
interface ApplicationTemplate {
  id: number;
  no: string;
  name: string;
  skuIds: Id[];
}

const NAMES = ['饮料补货', '水果蔬菜', '零食补货', '日用补货', '周末备货'];
const IN_ALL = 55;

export const applicationTemplates = records<ApplicationTemplate>('application_templates', () => {
  // The later templates draw on this list, while the first two name their goods by place in
  // `goods.rows`.
  const plain = listedGoods().filter(({ kept }) => kept === 'plain');
  const first: Id[][] = [
    [14, 15, 16, 17],
    [0, 1, 2, 4],
  ].map((places) => places.flatMap((place) => goods.rows[place]?.id ?? []));
  // Numbers run from YHMB001 to YHMB055. At index 5 the names run out and 常购商品 1 follows. Index 2
  // takes plain goods 4 to 9 and index 3 takes 6 to 11, so neighbours share four goods while the
  // list is long enough.
  return Array.from({ length: IN_ALL }, (_, index) => ({
    id: index + 1,
    no: `YHMB${String(index + 1).padStart(3, '0')}`,
    name: NAMES[index] ?? `常购商品 ${index + 1 - NAMES.length}`,
    skuIds: first[index] ?? plain.slice(index * 2, index * 2 + 6).map(({ id }) => id),
  }));
});

function search(params: Params) {
  const { template_name_or_no: word = '' } = params;
  const found = applicationTemplates.rows.filter(({ no, name }) => no.includes(word) || name.includes(word));
  return pageOf(found, params, ({ no, name }) => ({ template_no: no, template_name: name }));
}

/** In the units for ordering, with no quantity yet. */
function goodsOf({ template_no }: Params) {
  const template = applicationTemplates.rows.find(({ no }) => no === template_no);
  if (!template) return refuse(404, `没有找到要货模板 ${template_no}`);
  return template.skuIds.map((skuId) => {
    const sku = skuJson(goods.get(skuId));
    // The name is repeated as `productName` before the keys are converted, so the app gets both
    // `name` and `product_name`.
    return MapExt.camelToSnakeCase({ ...sku, productName: sku.name, isCanUse: true });
  });
}

export default serverApis({
  'korvex.retail.supplychain.goodsapply.template.search/1.0.0': search,
  'korvex.retail.supplychain.goodsapply.template.item.product.query.all/1.0.0': goodsOf,
});
