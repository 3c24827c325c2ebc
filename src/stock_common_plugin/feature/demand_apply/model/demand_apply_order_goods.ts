import { decimalOf } from '@/toolkit/decimal';
import { bool, eitherKeys, idOrText, model, number, text, toBool } from '@/toolkit/model';
import { SupplyCustomField } from '../../../common/model/supply_custom_field';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { GoodsUnit } from '../../multi_unit/model/goods_unit';
import { GoodsUnitType } from '../../multi_unit/model/goods_unit';
import { amountMeant, isAsOrdered, MultiUnit } from '../../multi_unit/model/multi_unit';
import { MultiUnitGoods } from '../../multi_unit/model/multi_unit_goods';
import { BusinessEditOrderType } from '../../product/model/business_edit_order_type';
import { GoodsFromOrderType } from '../../product/model/goods_from_order_type';
import { newLineId, type OrderGoods, type OrderLotCode } from '../../product/model/order_goods';
import { convertFromSpuModel, unitsOfPicked } from '../../product/model/picked_goods';
import type { GoodsSpuModel, Skus } from '../../select_goods/model/goods_spu_model';
import type { StockInfo } from '../../stock/model/stock_info';

const { decimalText, toAmountStr, toPriceStr, toStockAmount, stockPrice, totalPriceStrForShow, valueOrZero } =
  StockNumberConvert;

const holdsOf = (unit: GoodsUnit | null | undefined) => unit?.conversionRule || 1000;

/** What one of a unit costs the shop. One without a price of its own costs what the stock units in it do. */
function deliveryPriceOf({ name }: GoodsUnit, info: StockInfo | null, times: number): string | null {
  const own = info?.goodApplyUnits?.find((unit) => unit.name === name)?.withTaxDeliveryPriceStr;
  if (own) return own;
  const price = info?.withTaxDeliveryPriceStr;
  return price ? totalPriceStrForShow(price, String(times)) : null;
}

/** A line of goods that a shop asks its supplier for. What ends in `Str` is a text in units or yuan. */
export class DemandApplyOrderGoods
  extends model(
    'DemandApplyOrderGoods',
    eitherKeys({
      ...SupplyCustomField.ofGoods,
      skuId: idOrText.or(0).required,
      /** How much is asked for, in thousandths of the current unit. */
      appDemandApplyAmount: number,
      appDemandApplyPrice: number,
      /** The clerk may see the price. */
      appHasDemandApplyPriceDataPermission: bool,
      productName: text,
      /** The SKU can still be asked for. */
      isCanUse: toBool,
      /** How much was asked for in the stock unit, and in the one that it was ordered in, which has two names. */
      applyNumStr: text,
      orderUnitApplyNumStr: text,
      goodsApplyNumStr: text,
      goodsApplyNum: number,
      goodApplyUnit: text,
      preOutAmountStr: text,
      /** What has been delivered, and what is still to come. */
      allocatedAmountStr: text,
      allocatedNumStr: text,
      waitAllocateNumStr: text,
      applyAmountStr: text,
      withTaxCheckedDeliveryPriceStr: text,
      withTaxRealCheckedDeliveryPriceStr: text,
      skuRemark: text,
      transformTimesStr: text,
    }),
    MultiUnitGoods,
  )
  implements OrderGoods
{
  readonly uniqueId = newLineId();
  readonly appLotCodes: OrderLotCode[] = [];
  readonly appSerialNos: string[] = [];
  private _stockInfo: StockInfo | null = null;

  /** Stock and prices of the SKU. With them come the prices of its units. */
  get appStockInfo(): StockInfo | null {
    return this._stockInfo;
  }
  set appStockInfo(info: StockInfo | null) {
    this._stockInfo = info;
    for (const unit of this.unitSettings ?? [])
      unit.deliveryPriceStr = deliveryPriceOf(unit, info, holdsOf(unit) / holdsOf(this.mainUnit));
  }

  get appAmount(): number {
    return this.appDemandApplyAmount ?? 0;
  }
  set appAmount(amount: number) {
    this.appDemandApplyAmount = amount;
  }
  get appDemandApplyAmountStr() {
    return toAmountStr(this.appDemandApplyAmount);
  }

  get mainUnit(): GoodsUnit | null {
    const units = this.unitSettings ?? [];
    return units.find(({ unitType }) => unitType === GoodsUnitType.stock) ?? units[0] ?? null;
  }
  /** Here the server says of the main unit, too, what it holds. */
  override get unitTimes() {
    return this.isMultiUnit ? holdsOf(this.appCurrentOrderUnit) / holdsOf(this.mainUnit) : 1;
  }
  /** In thousandths of the stock unit. */
  get transformToMainUnitAmount(): number {
    return Math.round(this.appAmount * this.unitTimes);
  }

  /** What the server says, in thousandths of the current unit. */
  private get _knownAmount(): number {
    return toStockAmount(this.applyNumStr || '0') / this.unitTimes;
  }
  /** A quantity that was typed or saved in the current unit, in thousandths of it. */
  amountOf(written: string): number {
    return amountMeant(written, this.unitTimes, this._knownAmount);
  }
  /** Another unit keeps the number, as if it was typed there. */
  changeUnit(unit: GoodsUnit) {
    this.appCurrentOrderUnit = unit;
    this.appAmount = this.amountOf(this.appDemandApplyAmountStr);
  }

  /** In fen, for one of the current unit. */
  get orderUnitSalePrice(): number {
    return valueOrZero(this.appStockInfo?.salePriceStr ?? '') * 100 * this.unitTimes;
  }

  /** What one of the current unit costs the shop, in yuan. */
  get orderUnitDeliveryPriceStr(): string | null {
    const { isMultiUnit, appCurrentOrderUnit, appStockInfo } = this;
    return (
      (isMultiUnit ? appCurrentOrderUnit?.deliveryPriceStr : appStockInfo?.withTaxDeliveryPriceStr) ?? null
    );
  }

  /** What the shop keeps of the sale price: "20%". */
  get grossProfitRateStr(): string {
    const price = this.appStockInfo?.withTaxDeliveryPriceStr ?? null;
    if (price === null) return '-';
    if (price.includes('*')) return '***';
    const paid = decimalOf(this.orderUnitDeliveryPriceStr ?? '');
    const taken = this.orderUnitSalePrice;
    if (!paid || !taken) return '-';
    return `${toPriceStr(((taken - paid.toNumber() * 100) / taken) * 10_000)}%`;
  }

  /** A line of the server has no kind yet; one that was written here keeps what was entered. */
  override afterRead() {
    this.stockNumStr = toAmountStr(this.stockNum);
    if (this.stockContentType !== null) return;
    this.stockContentType = BusinessEditOrderType.demandGoods;
    const { goodApplyUnit, goodsApplyNumStr } = this;
    const isNamed = this.orderUnit !== null && this.orderUnitApplyNumStr !== null;
    if (!isNamed && goodApplyUnit !== null && goodsApplyNumStr !== null)
      Object.assign(this, { orderUnit: goodApplyUnit, orderUnitApplyNumStr: goodsApplyNumStr });
    this.setupDemandApplyPriceDefaultValue();
    this.setupUnits(this.unitSettings);
  }

  /** Takes over the units in which the SKU can be asked for now. How much was asked for stays. */
  setupUnits(units: readonly GoodsUnit[] | null) {
    this.unitSettings = this.isMultiUnit
      ? MultiUnit.innerUnitSettins(this, units ?? [])
      : units && [...units];
    MultiUnit.setupDefaultMultiUnitValue(this);
    this.setupDefaultDemandApplyAmountValue();
  }

  setupDefaultDemandApplyAmountValue() {
    const ordered = isAsOrdered(this) ? this.orderUnitApplyNumStr : null;
    // Very little of a large unit is saved as 0 of it.
    this.appDemandApplyAmount = (ordered && this.amountOf(ordered)) || this._knownAmount;
  }

  setupDemandApplyPriceDefaultValue() {
    const isNew = this.fromOrderType === GoodsFromOrderType.none;
    const ordered = this.isMultiUnit ? this.orderUnitWithTaxCostStr : this.withTaxUnitPriceStr;
    const price = isNew ? this.lastWithTaxCostStr : (ordered ?? '0');
    this.appHasDemandApplyPriceDataPermission = !price?.includes('*');
    // "-" stands for a cost that nobody knows.
    if (decimalOf(price ?? '')) this.appDemandApplyPrice = stockPrice(price);
  }

  /** A line for a SKU that the clerk has picked. */
  static convertFromSpuModel<Line>(
    this: new () => Line,
    spu: GoodsSpuModel,
    sku: Skus,
    appStockInfo: StockInfo | null,
  ): Line {
    const { isSerialItem: _, isLotCodeItem: __, ...picked } = convertFromSpuModel(spu, sku);
    const line = Object.assign(new this() as Line & DemandApplyOrderGoods, {
      ...picked,
      ...unitsOfPicked(spu),
      photoUrl: spu.photoUrl,
      stockNumStr: toAmountStr(sku.stockNum),
      appDemandApplyAmount: 0,
      appStockInfo,
      stockContentType: BusinessEditOrderType.demandGoods,
    });
    MultiUnit.setupDefaultMultiUnitValue(line);
    if (line.isMultiUnit) line.transformTimesStr = decimalText(holdsOf(line.appCurrentOrderUnit));
    return line;
  }
}
