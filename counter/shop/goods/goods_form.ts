/*
 * Saves the form of a goods, new or changed, and gives the form back for editing. A save first
 * writes the fields of the goods, then turns what was sent into kinds, matches each with a SKU
 * that the goods has or adds one, and marks those left out as deleted. The answer is the item id,
 * by which the form can be asked for again.
 */
import { readJson } from '@/toolkit/host_link';
import { type Params, refuse, serverApis } from '../shop';
import { categories } from '../stock/categories';
import { barcodeOf, type Good, goods } from '../stock/goods';
import { specOfIds } from '../stock/specs';
import { type Spu, spus } from '../stock/spus';
import { costOf } from '../stock/texts';
import { goodsFormJson } from './goods_form_json';
import { getSpu, itemIdOf } from './item_ids';
import { kindsOf } from './kinds';
import { setPrice, setStock } from './set_stock';

/** A kind as the form sends it; a plain goods has one without specifications. */
interface Kind {
  code?: string | null;
  barcode?: string | null;
  price: string;
  stock: number;
  specs: { spec_item: { id: number }; spec_value: { id: number; text?: string } }[];
}

function kindsIn(params: Params): Kind[] {
  const { totalStock, stock } = readJson(params.item_stock_v2_param) as Params;
  // Without a list of kinds the goods is plain: its barcode comes from the form itself, its price
  // from item_price_param and its stock from the total.
  if (!stock) return [{ ...params, price: params.item_price_param?.price, stock: totalStock, specs: [] }];
  // The form sends stock as text, such as "5000", in thousandths.
  return stock.map((kind: Params) => ({ ...kind, stock: Number(kind.stockNum), specs: kind.skuSpecs }));
}

function addGood(spu: Spu, unit: string): Good {
  // One SKU has an id of its own kind, beyond all others.
  const id = Math.max(...goods.rows.map((good) => (typeof good.id === 'number' ? good.id : 0))) + 1;
  // Mostly placeholders: saveKind sets specifications, weighing, price and stock right after. The
  // barcode made here stays if the form sends none.
  return goods.add({
    id,
    spuId: spu.id,
    skuNo: `S${id}`,
    barcode: barcodeOf(goods.rows.length + 1),
    specs: [],
    unit,
    orderUnits: [],
    kept: 'plain',
    shelfLifeDays: 0,
    isWeighed: false,
    price: 0,
    cost: 0,
    deliveryPrice: 0,
    isLocked: false,
    isDeleted: false,
  });
}

/** What a kind has already can get another name. Anything new is what its ids say, whatever the app calls it. */
function specsOf(good: Good, kind: Kind) {
  return kind.specs.map(({ spec_item, spec_value }) => {
    // Matched by value id alone, so a renamed value keeps its ids and takes the new text.
    const own = good.specs.find(({ vId }) => vId === spec_value.id);
    return own ? { ...own, v: spec_value.text ?? own.v } : specOfIds(spec_item.id, spec_value.id);
  });
}

/** A kind that the goods has already, or a new one. */
function saveKind(spu: Spu, unit: string, known: Good | undefined, kind: Kind): Good {
  const good = known ?? addGood(spu, unit);
  good.specs = specsOf(good, kind);
  good.barcode = kind.barcode ?? good.barcode;
  good.isWeighed = unit === 'kg';
  setPrice(good, costOf(kind.price) ?? 0);
  setStock(good, kind.stock);
  return good;
}

function saveGoods(spu: Spu, params: Params) {
  const { title, barcode, category_id, picture, unit } = params;
  spu.name = title?.trim() || refuse(400, '请输入商品名称');
  // A barcode, picture or category that wasn't sent leaves the old one, so a form can hold just
  // what changes.
  spu.code = barcode ?? spu.code;
  if (category_id) spu.categoryId = categories.get(category_id).id;
  if (picture) spu.pictures = picture.map(({ url }: { url: string }) => url);
  // Read before any kind is saved, because saving can add SKUs to this goods and they must not
  // count as old ones.
  const before = kindsOf(spu);
  const saved = kindsIn(params).map((kind) => {
    // A plain goods that stays plain keeps its one SKU whatever code is sent. Otherwise the code
    // decides, and a null code matches nothing and makes a new SKU.
    const isPlain = kind.specs.length === 0 && before[0]?.specs.length === 0;
    const known = isPlain ? before[0] : before.find(({ skuNo }) => skuNo === kind.code);
    return saveKind(spu, unit, known, kind);
  });
  // Compares the objects themselves, which works because saveKind returns the very record it was
  // given.
  for (const good of before) good.isDeleted = !saved.includes(good);
  return itemIdOf(spu);
}

function newSpu(): Spu {
  const spu = spus.add({ no: '', code: '', name: '', categoryId: 0, pictures: [], isDisplayed: true });
  // Both numbers are built from the id, which exists once the row has been added.
  spu.no = `P${spu.id}`;
  spu.code = `QH${spu.id}`;
  return spu;
}

export default serverApis({
  'korvex.item.component.query.product/1.0.0': ({ item_id }) => goodsFormJson(getSpu(item_id, itemIdOf)),
  'korvex.item.component.add.product/1.0.0': (params) => saveGoods(newSpu(), params),
  'korvex.item.component.update.product/1.0.0': (params) => saveGoods(getSpu(params.id, itemIdOf), params),
});
