import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import {
  codeOf,
  eitherKeys,
  idOrText,
  int,
  intOrText,
  listOf,
  type ModelType,
  model,
  modelOf,
  number,
  text,
} from '@/toolkit/model';
import { SupplyCustomField } from '../../../common/model/supply_custom_field';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { hasValidPicture } from '../../../common/utils/has_valid_picture';
import { Goods } from '../../product/model/goods';
import { newLineId, type OrderGoods, type OrderLotCode } from '../../product/model/order_goods';
import { convertFromSpuModel } from '../../product/model/picked_goods';
import type { GoodsSpuModel, Skus } from '../../select_goods/model/goods_spu_model';
import { StockInfo } from '../../stock/model/stock_info';
import { ManufactureGoodsType, ManufactureOrderStatus } from './manufacture_enum';
import { StockProductBom } from './stock_product_bom';

const { toAmountStr, toStockAmount, valueOrZero } = StockNumberConvert;

/** A line of what is made, or of a material. Amounts are in thousandths; what ends in `Str` is in units or yuan. */
export class ManufactureOrderGoods
  extends model(
    'ManufactureOrderGoods',
    eitherKeys({
      ...SupplyCustomField.ofGoods,
      skuId: idOrText.or(0).required,
      appProductType: codeOf(ManufactureGoodsType).or(ManufactureGoodsType.product),
      appStockInfo: modelOf(() => StockInfo),
      productName: text,
      /** How much is made; null as long as nobody has said. */
      appManufactureAmount: number,
      planInStock: number,
      planInStockStr: text,
      appGoodAmount: number,
      goodAmountStr: text,
      appLossAmount: number,
      lossAmountStr: text,
      /** How much of a material there should be for it, and how much was used. */
      standOutStock: number.or(0),
      actualOutStock: number.or(0),
      withTaxAmount: number,
      withTaxAmountStr: text,
      status: codeOf(ManufactureOrderStatus, null),
      bomBizNo: text,
      errorMsg: text,
      finishTime: int,
      /** "2026-05-01" */
      produceDate: text,
      /** The material is made of others in turn. */
      hasSubMaterials: intOrText,
      /** The bills of materials to choose from, and the one that was chosen. */
      productBoms: listOf(() => StockProductBom),
      appProductBom: modelOf(() => StockProductBom),
      materials: listOf((): ModelType<ManufactureOrderGoods> => ManufactureOrderGoods),
      relateCombineNumStr: text,
    }),
    Goods,
  )
  implements OrderGoods
{
  readonly uniqueId = newLineId();
  readonly appLotCodes: OrderLotCode[] = [];
  readonly appSerialNos: string[] = [];
  declare private _stockInfo?: StockInfo | null;

  get appAmount(): number {
    return this.appManufactureAmount ?? 0;
  }
  set appAmount(amount: number) {
    this.appManufactureAmount = amount;
  }

  override get appStockInfo(): StockInfo | null {
    return this._stockInfo ?? null;
  }
  /** A line without a stock of its own shows that of its SKU. */
  override set appStockInfo(info: StockInfo | null) {
    if (this.stockNum === (this._stockInfo?.inSaleStock ?? null)) this.stockNum = info?.inSaleStock ?? null;
    this._stockInfo = info;
  }

  /** In fen. */
  get salePrice() {
    return valueOrZero(this.appStockInfo?.salePriceStr ?? '') * 100;
  }

  get appManufactureAmountStr() {
    return toAmountStr(this.appManufactureAmount);
  }
  get standOutStockStr() {
    return toAmountStr(this.standOutStock);
  }
  get actualOutStockStr() {
    return toAmountStr(this.actualOutStock);
  }
  set appManufactureAmountActual(units: number) {
    this.appManufactureAmount = toStockAmount(String(units));
  }
  set appActualOutStockActual(units: number) {
    this.actualOutStock = toStockAmount(String(units));
  }

  get appProduceDateTime(): Date | null {
    const time = DateFormatUtils.timeOf(this.produceDate);
    return time === null ? null : new Date(time);
  }
  get appProduceDateStr() {
    return DateFormatUtils.toDate(this.appProduceDateTime);
  }
  get isProduceDateMissing(): boolean {
    return this.isShelfLifeWarning === 1 && !this.produceDate?.trim();
  }
  updateProduceDate(date: Date) {
    this.produceDate = DateFormatUtils.toDate(date);
  }

  get stockBomsList(): StockProductBom[] {
    return this.productBoms ?? [];
  }

  /** A line for a SKU that the clerk has picked. */
  static convertFromSpuModel<Line>(
    this: new () => Line,
    spu: GoodsSpuModel,
    sku: Skus,
    appStockInfo: StockInfo | null,
  ): Line {
    const { isSerialItem: _, isLotCodeItem: __, ...picked } = convertFromSpuModel(spu, sku);
    return Object.assign(new this() as Line & ManufactureOrderGoods, {
      ...picked,
      specifications: picked.specifications || spu.specifications,
      photoUrl: hasValidPicture(sku.photoUrl) ? sku.photoUrl : spu.photoUrl,
      appStockInfo,
      isShelfLifeWarning: appStockInfo?.isShelfLifeWarning ?? spu.isShelfLifeWarning,
    });
  }
}
