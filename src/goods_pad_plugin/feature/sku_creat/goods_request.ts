import { ListExt } from '@/common_plugin/utils/list_ext';
import {
  type GoodsInfoModel,
  SpecinfoParamsModel,
  SpecParamsModel,
  StockModel,
} from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { writeJson } from '@/toolkit/host_link';
import type { GoodsForm, ProductModel, SkuCreatItemState } from './goods_form';
import { presentOf } from './present_of';
import type { SpecificationIds } from './specification_ids';

/** In thousandths. What nobody has entered is as it is now: the till goes on selling. */
const stockOf = ({ isTouched, value }: ProductModel, now: number | null | undefined) =>
  isTouched || now == null ? StockNumberConvert.toStockAmount(value || '0') : now;

/** Those that the clerk hasn't changed are as they are now, too. */
const picturesOf = ({ goodsInfoModel: goods, pictures }: GoodsForm, now: GoodsInfoModel | null) =>
  pictures === goods?.picture ? (now?.picture ?? []) : pictures;

function skuOf(item: SkuCreatItemState, ids: SpecificationIds, now: readonly StockModel[]) {
  const { sku, name, barcode, price, stock } = item;
  const [first, ...others] = sku?.skuSpecs ?? [];
  const specItem = first?.specItem?.id != null && first.specItem.text ? first.specItem : ids.item;
  const specValue = new SpecinfoParamsModel({ id: ids.values.get(item) ?? null, text: name.value });
  return new StockModel({
    code: sku?.code ?? null,
    price: price.value,
    stockNum: String(stockOf(stock, sku && presentOf(sku, now)?.stock)),
    barcode: barcode.value || (sku?.barcode ? '' : null),
    skuSpecs: [new SpecParamsModel({ specValue, specItem }), ...others],
  });
}

/** The request that creates or changes the goods. `now` is the goods that is changed, as the server has it at present. */
export function assemblyDateForCreatGoods(
  form: GoodsForm,
  ids: SpecificationIds | null,
  now: GoodsInfoModel | null,
): Record<string, unknown> {
  const { goodsInfoModel: goods, specifications } = form;
  const pictures = picturesOf(form, now);
  const present = now?.offlineChannel?.itemStockV2Param;
  const skus = ids ? specifications.map((item) => skuOf(item, ids, present?.stock ?? [])) : [];
  const values = skus.map(({ skuSpecs }) => skuSpecs[0]?.specValue);
  // By now it may have specifications, which this request takes away: theirs is not the stock that the form shows.
  const totalStock = present?.stock?.length ? null : present?.totalStock;
  const stock =
    ids && skus.length > 0
      ? {
          specParams: {
            specItem: ids.item.toJson(),
            specValues: ListExt.distinctBy(values, (value) => value?.text).map((value) => value?.toJson()),
          },
          stock: skus.map((sku) => sku.toJson()),
        }
      : { totalStock: stockOf(form.stock, totalStock) };
  return {
    title: form.name.value,
    ...((form.barcode.value || goods?.barcode) && { barcode: form.barcode.value }),
    ...(form.selectedGroup?.name && { category_id: form.selectedGroup.id }),
    unit: form.valuation,
    ...(skus.length === 0 && { item_price_param: { price: form.price.value } }),
    item_stock_v2_param: writeJson(stock),
    ...(goods && { id: goods.id, spu_id: goods.spuId, goods_no: goods.goodsNo }),
    ...((goods?.picture || pictures.length > 0) && { picture: pictures.map((picture) => picture.toJson()) }),
  };
}
