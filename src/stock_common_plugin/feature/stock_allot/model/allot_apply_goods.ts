import { eitherKeys, model, text } from '@/toolkit/model';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { GoodsUnit } from '../../multi_unit/model/goods_unit';
import { amountMeant, MultiUnit, startUnitOf } from '../../multi_unit/model/multi_unit';
import { BusinessEditOrderType } from '../../product/model/business_edit_order_type';
import type { Goods } from '../../product/model/goods';
import { newLineId, type OrderGoods, type OrderLotCode } from '../../product/model/order_goods';
import { convertFromSpuModel, unitsOfPicked } from '../../product/model/picked_goods';
import type { GoodsSpuModel, Skus } from '../../select_goods/model/goods_spu_model';
import type { StockInfo } from '../../stock/model/stock_info';
import { AllotOrderGoods, timesPrice } from './allot_order_goods';

const { toAmountStr, toStockPrice, valueOrZero } = StockNumberConvert;

/** A line of a transfer while it is applied for: its quantity is one of its current unit. */
export class AllotApplyGoods
  extends model(
    'AllotApplyGoods',
    eitherKeys({
      /** What one of the current unit costs the receiver, in yuan, as it was typed. */
      deliveryPriceStr: text,
    }),
    AllotOrderGoods,
  )
  implements OrderGoods
{
  readonly uniqueId = newLineId();
  // Which lots and which things go is up to who sends them.
  readonly appLotCodes: OrderLotCode[] = [];
  readonly appSerialNos: string[] = [];
  /** That of the unit that it was ordered in, as it was saved. */
  private _savedPriceStr: string | null = null;

  get appAmount(): number {
    return this.applyNum;
  }
  set appAmount(amount: number) {
    this.applyNum = amount;
  }

  /** In thousandths of the stock unit. */
  get stockAmount(): number {
    return Math.round(this.applyNum * this.unitTimes);
  }

  /** What one of the current unit costs in the store, in fen. */
  get orderUnitSalePrice(): number {
    return toStockPrice(String(valueOrZero(this.appStockInfo?.salePriceStr ?? ''))) * this.unitTimes;
  }

  /** What the line costs the receiver, in yuan. */
  get deliveryAmount(): number {
    return valueOrZero(this.deliveryPriceStr ?? '') * (this.applyNum / 1000);
  }
  /** The price of one of the stock unit. */
  get stockPriceStr(): string | null {
    return timesPrice(this.deliveryPriceStr, 1 / this.unitTimes);
  }

  /** Another unit keeps the number, as if it was typed there, and has its own price. */
  changeUnit(unit: GoodsUnit) {
    if (unit.name === this.appCurrentOrderUnit?.name) return;
    this.appCurrentOrderUnit = unit;
    this.applyNum = amountMeant(toAmountStr(this.applyNum), this.unitTimes);
    this.deliveryPriceStr = this._priceOf(unit);
  }

  /** A unit that nobody names a price for costs what it holds. */
  private _priceOf(unit: GoodsUnit | null): string | null {
    if (this._savedPriceStr !== null && (!unit || unit.name === this.orderUnit)) return this._savedPriceStr;
    const { goodApplyUnits, withTaxDeliveryPriceStr } = this.appStockInfo ?? {};
    const named = unit && goodApplyUnits?.find(({ name }) => name === unit.name);
    return named?.withTaxDeliveryPriceStr ?? timesPrice(withTaxDeliveryPriceStr ?? null, this.unitTimes);
  }

  /** Takes stock and prices of today. A saved line can keep the price that it has. */
  startWith(stock: StockInfo | null, { keepsPrice = false } = {}): this {
    this.appStockInfo = stock;
    const saved = this.isMultiUnit ? this.withTaxRealDeliveryPriceStr : null;
    this._savedPriceStr = keepsPrice ? (saved ?? this.withTaxDeliveryPriceStr) : null;
    this.deliveryPriceStr = this._priceOf(this.isMultiUnit ? this.appCurrentOrderUnit : null);
    return this;
  }

  /**
   * The units of a line that was loaded to be edited. Its quantity becomes one of the unit that it was ordered in; what
   * that is in stock units stays, also when the unit holds something else today.
   */
  setUpAllotEditDefaultUnits(): this {
    this.goOnAsOrdered((this.goodApplyUnits ?? []).map((unit) => unit.toGoodsUnit()));
    this.applyNum /= this.unitTimes;
    return this;
  }

  override afterRead() {
    this.isSerialItem = false;
    this.isLotCodeItem = false;
  }

  /** A line for a SKU that the clerk has picked. */
  static convertFromSpuModel<Line>(
    this: new () => Line,
    spu: GoodsSpuModel,
    sku: Skus,
    stock: StockInfo | null,
  ): Line {
    const line = Object.assign(new this() as Line & AllotApplyGoods, {
      ...convertFromSpuModel(spu, sku, stock),
      ...unitsOfPicked(spu),
      photoUrl: stock?.productPicture ?? spu.photoUrl,
      stockContentType: BusinessEditOrderType.stockAllot,
    });
    line.afterRead();
    if (line.isMultiUnit) line.appCurrentOrderUnit = startUnitOf(line);
    return line.startWith(stock);
  }

  /** A line for a goods that was scanned. It begins in the unit that the goods is ordered in. */
  static fromSkuInfo(goods: Goods, stock: StockInfo): AllotApplyGoods {
    const line = new AllotApplyGoods(Object.assign(goods.copy(), { applyNum: 0 }));
    line.productName = goods.name;
    line.afterRead();
    if (line.isMultiUnit) {
      line.unitSettings = MultiUnit.innerUnitSettins(line, line.unitSettings ?? []);
      line.appCurrentOrderUnit = startUnitOf(line);
    }
    return line.startWith(stock);
  }
}
