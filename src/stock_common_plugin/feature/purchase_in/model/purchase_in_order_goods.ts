import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { decimalOf } from '@/toolkit/decimal';
import { codeOf, eitherKeys, int, model, number, text, type WriteOptions } from '@/toolkit/model';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { StockDataPermissionUtils } from '../../../common/utils/stock_data_permission_utils';
import { StockInOutOrderGoods } from '../../inout/model/stock_in_out_order_goods';
import { GoodsUnit } from '../../multi_unit/model/goods_unit';
import { amountMeant, isAsOrdered, MultiUnit, orderedUnitOf } from '../../multi_unit/model/multi_unit';
import { BusinessEditOrderType } from '../../product/model/business_edit_order_type';
import { convertFromSpuModel, type PickedSku, unitsOfPicked } from '../../product/model/picked_goods';
import type { GoodsSpuModel } from '../../select_goods/model/goods_spu_model';
import type { StockInfo } from '../../stock/model/stock_info';

const { toAmountStr, toPriceStr, stockPrice, scalNumStr, valueOrZero } = StockNumberConvert;

/** Yuan as fen, with the parts of a fen that small units have; null for what nobody knows, or the clerk may not see. */
const priceOf = (yuan: string | null) =>
  yuan && decimalOf(yuan) ? stockPrice(yuan, { fractionDigits: 4 }) : null;

/** What the server says of a line beside its fields. */
const Source = model('PurchaseInSource', eitherKeys({ estimateNum: int, produceDate: int }));

/** A line of goods that come from a vendor. Quantity and price are for the unit that it is entered in. */
export class PurchaseInOrderGoods extends model(
  'PurchaseInOrderGoods',
  eitherKeys({
    stockContentType: codeOf(BusinessEditOrderType).or(BusinessEditOrderType.purchaseIn),
    /** In thousandths of the current unit. */
    appPurchaseAmount: number,
    /** With tax, in fen, for one of the current unit; null when nobody has said so, or the clerk may not see it. */
    appPurchasePrice: number,
    withTaxTotalPriceStr: text,
    /** In milliseconds. */
    appProduceDate: int,
  }),
  StockInOutOrderGoods,
) {
  override get appAmount(): number {
    return this.appPurchaseAmount ?? 0;
  }
  override set appAmount(amount: number | null) {
    this.appPurchaseAmount = amount;
  }

  get appPurchaseAmountStr() {
    return toAmountStr(this.appPurchaseAmount);
  }
  /** In thousandths of the stock unit. */
  get stockAmount() {
    return Math.round(this.appAmount * this.unitTimes);
  }
  get stockUnitAmountStr() {
    return toAmountStr(this.stockAmount);
  }

  /** What the server says, in thousandths of the current unit. */
  private get _knownAmount(): number | null {
    return this.savedAmount && this.savedAmount / this.unitTimes;
  }
  /** A quantity that was typed or saved in the current unit, in thousandths of it. */
  amountOf(written: string): number {
    return amountMeant(written, this.unitTimes, this._knownAmount);
  }

  get appPurchasePriceStr() {
    return this.appPurchasePriceStrWithFraction(4);
  }
  set appPurchasePriceActual(yuan: number) {
    this.appPurchasePrice = priceOf(String(yuan));
  }
  appPurchasePriceStrWithFraction(fractionDigits: number) {
    if (!StockDataPermissionUtils.hasPurchasePricePermission) return '***';
    return toPriceStr(this.appPurchasePrice, { fractionDigits });
  }
  /** As it is sent and saved: with four decimals of a fen. */
  get sentPurchasePrice(): number | null {
    return this.appPurchasePrice && Math.round(this.appPurchasePrice * 10_000) / 10_000;
  }
  /** For one of the stock unit, also for those who may not see it: the server needs it. */
  get appStockPurchasePriceStr() {
    return toPriceStr((this.appPurchasePrice ?? 0) / this.unitTimes, { fractionDigits: 6 });
  }

  protected override saleUnitPriceOf(price: string) {
    return this.isMultiUnit ? scalNumStr(valueOrZero(price) * this.unitTimes) : price;
  }
  /** Only the price of the stock unit can be read back. */
  override toJson(options?: WriteOptions) {
    const json = super.toJson(options);
    return 'salePriceStr' in json ? { ...json, salePriceStr: this._salePriceStr } : json;
  }

  get appProduceDateStr() {
    return DateFormatUtils.toDate(this.appProduceDate);
  }

  override afterRead() {
    this.stockContentType = BusinessEditOrderType.purchaseIn;
    this.stockNumStr = toAmountStr(this.stockNum);
    this.setupDefaultMultiUnitValue();
  }

  setupDefaultMultiUnitValue() {
    MultiUnit.setupDefaultMultiUnitValue(this);
  }

  /** Takes over the units in which the SKU can be ordered now. */
  initDefaultMultiUnitValue(info: StockInfo | null = this.appStockInfo) {
    if (!info?.goodApplyUnits?.length) return;
    const offered = info.goodApplyUnits.map(GoodsUnit.fromApplyUnit);
    if (this.isMultiUnit) this.unitSettings = MultiUnit.innerUnitSettins(this, offered);
    this._goOnAsOrdered();
  }

  /** The last price that the shop has paid. Whoever sees that it has paid none enters one, or leaves it at 0. */
  setupPurchasePriceDefaultValue(info: StockInfo | null) {
    const last =
      info?.inLastWithTaxCostStr || (StockDataPermissionUtils.hasPurchasePricePermission ? '0' : null);
    this.appPurchasePrice = this._forCurrentUnit(priceOf(last));
  }

  private _forCurrentUnit(price: number | null) {
    return price && price * this.unitTimes;
  }

  /** Takes the unit that the order names, with the quantity and the price that it has there. */
  private _goOnAsOrdered(): this {
    if (this.isMultiUnit) this.appCurrentOrderUnit = orderedUnitOf(this);
    const isOrdered = isAsOrdered(this);
    this.appPurchaseAmount =
      isOrdered && this.orderAmount ? this.amountOf(toAmountStr(this.orderAmount)) : this._knownAmount;
    this.appPurchasePrice =
      isOrdered && this.orderUnitWithTaxCostStr
        ? priceOf(this.orderUnitWithTaxCostStr)
        : this._forCurrentUnit(priceOf(this.withTaxCostStr));
    return this;
  }

  /** Another unit keeps the number, as if it was typed there. */
  changeUnit(unit: GoodsUnit) {
    const before = this.appCurrentOrderUnit;
    this.appCurrentOrderUnit = unit;
    this.appAmount = this.amountOf(this.appPurchaseAmountStr);
    this.applyPurchasePriceConversion(before?.conversionRule ?? null, unit.conversionRule);
  }

  /** The price follows when the unit changes: 60 for a box of 12 is 5 for one. */
  applyPurchasePriceConversion(oldRule: number | null, newRule: number | null) {
    if (this.appPurchasePrice === null || !this.isMultiUnit) return;
    this.appPurchasePrice = (this.appPurchasePrice * (newRule || 1000)) / (oldRule || 1000);
  }

  /** A line that a purchase order announces. How much is to come is said in the stock unit alone. */
  static fromNotifyOrder(item: unknown): PurchaseInOrderGoods {
    const line = PurchaseInOrderGoods.fromJson(item);
    const amount = Source.fromJson(item).estimateNum ?? 0;
    return Object.assign(line, { amount, amountStr: null, orderAmount: null })._goOnAsOrdered();
  }

  /** A saved line. */
  static fromOrder(item: unknown): PurchaseInOrderGoods {
    const line = PurchaseInOrderGoods.fromJson(item);
    const { produceDateStr } = line;
    const produced = produceDateStr ? DateFormatUtils.timeOf(produceDateStr) : null;
    line.appProduceDate = Source.fromJson(item).produceDate ?? produced;
    return line._goOnAsOrdered();
  }

  /** A line for a SKU that the clerk has picked. */
  static override convertFromSpuModel<Line>(
    this: new () => Line,
    spu: GoodsSpuModel,
    sku: PickedSku,
    info: StockInfo | null = null,
  ): Line {
    const line = Object.assign(new this() as Line & PurchaseInOrderGoods, {
      ...convertFromSpuModel(spu, sku, info),
      ...unitsOfPicked(spu),
      productPicture: info?.productPicture ?? spu.photoUrl,
      isShelfLifeWarning: info?.isShelfLifeWarning ?? spu.isShelfLifeWarning,
      appPurchaseAmount: 0,
      appStockInfo: info,
    });
    line.afterRead();
    line.setupPurchasePriceDefaultValue(info);
    return line;
  }
}
