import { decimalOf } from '@/toolkit/decimal';
import { eitherKeys, idOrText, int, list, listOf, model, modelOf, number, text } from '@/toolkit/model';
import { SupplyCustomField } from '../../../common/model/supply_custom_field';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { GoodsUnit } from '../../multi_unit/model/goods_unit';
import { isAsOrdered, MultiUnit, startUnitOf } from '../../multi_unit/model/multi_unit';
import { MultiUnitGoods } from '../../multi_unit/model/multi_unit_goods';
import { StockLotCodeInfo } from '../../product/model/lot_code';
import { StockInfo } from '../../stock/model/stock_info';
import { AllotApplyUnit } from './allot_apply_unit';

/** What so many cost, in yuan. What is no price, as "***", stays. */
export function timesPrice(price: string | null, count: number): string | null {
  const one = decimalOf(price ?? '');
  if (!one || count === 1) return price;
  return StockNumberConvert.toAmountSixStr(one.times(count).times(1_000_000).toNumber());
}

/** A line of a transfer, as the server has it. Quantities are thousandths of the stock unit. */
export class AllotOrderGoods extends model(
  'AllotOrderGoods',
  eitherKeys({
    ...SupplyCustomField.ofGoods,
    skuId: idOrText.or(0).required,
    applyNum: number.or(0),
    /** What the sender has sent, and what of it the receiver has got. */
    actualOutNum: number.or(0),
    actualInNum: number.or(0),
    /** Why another quantity has come than was sent. */
    discrepancyType: int,
    discrepancyName: text,
    /** The lots that were sent, and those that were received, for the pages that show them. */
    outLotCodes: listOf(() => StockLotCodeInfo),
    inLotCodes: listOf(() => StockLotCodeInfo),
    productName: text,
    serialNos: list(text.required),
    goodApplyUnits: listOf(() => AllotApplyUnit),
    /** Stock and prices in both stores. */
    appStockInfo: modelOf(() => StockInfo),
    /** How many thousandths of the stock unit one order unit holds. */
    transformTimes: number,
    /** Prices before the review. */
    originWithTaxDeliveryPriceStr: text,
    originWithTaxRealDeliveryPriceStr: text,
  }),
  MultiUnitGoods,
) {
  /** Gives a line its units: the one that it was ordered in, which is its current one, and the stock unit. */
  setUpAllotDefaultMultiUnitFromOrder(): this {
    return this.goOnAsOrdered([]);
  }

  /** Where nothing says how much the order unit holds, or that has changed, the price is that of what the unit holds. */
  protected goOnAsOrdered(offered: readonly GoodsUnit[]): this {
    if (!this.isMultiUnit) return this;
    this.unitTransformTimes = this.transformTimes ?? this.unitTransformTimes;
    this.unitSettings = MultiUnit.innerUnitSettins(this, offered);
    this.appCurrentOrderUnit = startUnitOf(this);
    const isSame = isAsOrdered(this);
    const priceOf = (ordered: string | null, one: string | null) =>
      (isSame ? ordered : null) ?? timesPrice(one, this.unitTimes);
    return Object.assign(this, {
      orderUnit: this.appCurrentOrderUnit.name,
      withTaxRealDeliveryPriceStr: priceOf(this.withTaxRealDeliveryPriceStr, this.withTaxDeliveryPriceStr),
      originWithTaxRealDeliveryPriceStr: priceOf(
        this.originWithTaxRealDeliveryPriceStr,
        this.originWithTaxDeliveryPriceStr,
      ),
    });
  }

  /** The units to choose from; nothing for goods that have only one. */
  get units(): GoodsUnit[] {
    const units = this.isMultiUnit ? MultiUnit.appUnits(this) : [];
    return units.length > 1 ? units : [];
  }
}
