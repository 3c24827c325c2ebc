import type { CommodityGroupingModel } from '@/goods_common_plugin/feature/goods_manager/model/commodity_grouping_model';
import type {
  GoodsInfoModel,
  PictureModel,
  StockModel,
} from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { writeJson } from '@/toolkit/host_link';
import type { Id } from '@/toolkit/model';
import { newId } from '@/toolkit/new_id';
import { FocusNode, TextEditingController } from '@/toolkit/text';
import type { Valuation } from './info_model';

/** What stands in a row of the form. */
export class ProductModel {
  readonly controller: TextEditingController;
  readonly focusNode = new FocusNode();
  /** Whether a key of the keypad has changed it. */
  isTouched = false;

  constructor(value: string | null | undefined) {
    this.controller = new TextEditingController(value ?? '');
  }

  get value() {
    return this.controller.text;
  }
}

/** Keyboards and chats leave a blank behind a barcode, with which no scan would find the goods. */
export class BarcodeModel extends ProductModel {
  override get value() {
    return super.value.trim();
  }
}

/** Pieces are whole; a weight says that it can have decimals. */
export function stockText(thousandths: number | null | undefined, valuation: Valuation) {
  if (thousandths == null) return '';
  return valuation === 'kg'
    ? StockNumberConvert.decimalText(thousandths)
    : String(Math.trunc(thousandths / 1000));
}

/** One specification of the goods: a SKU. */
export class SkuCreatItemState {
  readonly key = newId();
  readonly barcode: BarcodeModel;
  readonly price: ProductModel;
  readonly stock: ProductModel;

  /** `sku` is what the server has; null for one that the clerk adds. */
  constructor(
    readonly sku: StockModel | null,
    valuation: Valuation,
    readonly name = new ProductModel(sku?.skuSpecs[0]?.specValue?.text),
  ) {
    this.barcode = new BarcodeModel(sku?.barcode);
    this.price = new ProductModel(sku?.price);
    this.stock = new ProductModel(stockText(sku?.stock, valuation));
  }

  /** What tells it from others of the same name, as "M" does among the white ones. The form leaves it as it is. */
  get furtherValues() {
    const [, ...further] = this.sku?.skuSpecs ?? [];
    return further.map(({ specValue }) => specValue?.text ?? '').join('/');
  }

  get texts() {
    return [this.name, this.barcode, this.price, this.stock].map(({ value }) => value);
  }
}

/** A value that several SKUs have, such as "白色", gets another name in all of them. */
export function specificationsOf(skus: readonly StockModel[], valuation: Valuation): SkuCreatItemState[] {
  const names = new Map<Id, ProductModel>();
  return skus.map((sku) => {
    const id = sku.skuSpecs[0]?.specValue?.id ?? null;
    const item = new SkuCreatItemState(sku, valuation, id === null ? undefined : names.get(id));
    if (id !== null) names.set(id, item.name);
    return item;
  });
}

export interface GoodsForm {
  /** The goods as it came; null for a new one. */
  readonly goodsInfoModel: GoodsInfoModel | null;
  readonly isBarcodeFirst: boolean;
  readonly barcode: BarcodeModel;
  readonly name: ProductModel;
  readonly selectedGroup: CommodityGroupingModel | null;
  readonly valuation: Valuation;
  /** Price and stock count only without specifications, which have their own. */
  readonly price: ProductModel;
  readonly stock: ProductModel;
  readonly pictures: readonly PictureModel[];
  readonly specifications: readonly SkuCreatItemState[];
}

/** All that has been entered: another text is an unsaved change. A specification without anything in it is none. */
export const mapString = (form: GoodsForm) =>
  writeJson([
    ...[form.barcode, form.name, form.price, form.stock].map(({ value }) => value),
    form.valuation,
    form.selectedGroup?.id ?? null,
    form.pictures.map(({ url }) => url),
    form.specifications
      .filter(({ sku, texts }) => sku || texts.some(Boolean))
      .map(({ sku, texts }) => [sku?.code ?? null, ...texts]),
  ]);
