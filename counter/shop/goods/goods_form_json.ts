/*
 * Builds the answer that fills the form of a goods from its record, its kinds and the stock of the
 * current store. A plain goods shows its one barcode and no specifications, while one with
 * specifications lists them with their values and then each kind. The form that comes back is
 * matched by the code sent here, so that has to stay the SKU number.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { upload } from '../../host/photos';
import { currentStore } from '../organisation/stores';
import { categories } from '../stock/categories';
import type { Good } from '../stock/goods';
import type { Spec } from '../stock/specs';
import type { Spu } from '../stock/spus';
import { stockOf } from '../stock/stock_of';
import { priceText } from '../stock/texts';
import { itemIdOf } from './item_ids';
import { kindsOf, stockHere } from './kinds';

const specItemOf = ({ kId, k }: Spec) => ({ id: kId, text: k });
const specValueOf = ({ vId, v }: Spec) => ({ id: vId, text: v });

export const photosOf = ({ pictures }: Spu) => pictures.map(upload);

/** The specifications of a goods, each with its values. */
function specParams(kinds: readonly Good[]) {
  // Each kind repeats its specifications, so they are grouped by specification first.
  const specs = ListExt.groupBy(
    kinds.flatMap((good) => good.specs),
    ({ kId }) => kId,
  );
  // Four kinds, red and blue in S and M, give two specifications with two values each, in the
  // order in which they first occur.
  return [...specs.values()].map((same) => ({
    spec_item: specItemOf(same[0] as Spec),
    spec_values: ListExt.distinctBy(same, ({ vId }) => vId).map(specValueOf),
  }));
}

const kindJson = (good: Good) => ({
  code: good.skuNo,
  price: priceText(good.price),
  stock_num: String(stockOf(currentStore().id, good.id)),
  barcode: good.barcode,
  sku_specs: good.specs.map((spec) => ({ spec_value: specValueOf(spec), spec_item: specItemOf(spec) })),
});

/** A goods as its form shows it: prices in yuan, stock in thousandths. */
export function goodsFormJson(spu: Spu) {
  const kinds = kindsOf(spu);
  const [first] = kinds;
  // Without any kinds this is false, and the lists below come out empty all the same.
  const isPlain = first?.specs.length === 0;
  // The first kind speaks for the goods: with kinds at 1250 and 1500 fen, the offline price is
  // 1250 and the online one 1350.
  const price = first?.price ?? 0;
  return {
    id: itemIdOf(spu),
    spu_id: spu.id,
    goods_no: spu.no,
    title: spu.name,
    barcode: isPlain ? first.barcode : spu.code,
    lpn_id: currentStore().id,
    unit: first?.unit,
    category_id: spu.categoryId,
    category_name: categories.find(spu.categoryId)?.name,
    picture: photosOf(spu).map((url, index) => ({ id: index + 1, url })),
    // The online shop asks for a yuan more.
    item_price_param: { price: priceText(price + 100) },
    offline_channel: {
      title: spu.name,
      item_price_param: { price: priceText(price) },
      measurement: first?.isWeighed ? 10 : 0,
      item_stock_v2_param: {
        total_stock: stockHere(kinds),
        spec_params: isPlain ? [] : specParams(kinds),
        stock: isPlain ? [] : kinds.map(kindJson),
      },
    },
  };
}
