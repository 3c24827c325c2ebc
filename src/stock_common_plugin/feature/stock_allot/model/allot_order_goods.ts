import { eitherKeys, idOrText, int, list, listOf, model, modelOf, number, text } from '@/toolkit/model';
import { SupplyCustomField } from '../../../common/model/supply_custom_field';
import { GoodsUnit, GoodsUnitType } from '../../multi_unit/model/goods_unit';
import { MultiUnit, multiUnitFields } from '../../multi_unit/model/multi_unit';
import { Goods } from '../../product/model/goods';
import { StockLotCodeInfo } from '../../product/model/lot_code';
import { StockInfo } from '../../stock/model/stock_info';
import { AllotApplyUnit } from './allot_apply_unit';

/** A line of a transfer, as the server has it. Quantities are thousandths of the stock unit. */
export class AllotOrderGoods extends model(
  'AllotOrderGoods',
  eitherKeys({
    ...SupplyCustomField.ofGoods,
    ...multiUnitFields,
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
  Goods,
) {
  /** Gives a line its units: the one that it was ordered in, which is its current one, and the stock unit. */
  setUpAllotDefaultMultiUnitFromOrder(): this {
    if (!this.isMultiUnit) return this;
    const { unit, orderUnit, transformTimes } = this;
    const { stock, order } = GoodsUnitType;
    const base = new GoodsUnit({ conversionRule: 1000, unitId: 1, unitType: stock, name: unit });
    const ordered = new GoodsUnit({
      conversionRule: transformTimes ?? 1000,
      unitId: 2,
      unitType: order,
      name: orderUnit,
    });
    this.unitSettings = unit === orderUnit ? [base] : [ordered, base];
    this.appCurrentOrderUnit = this.unitSettings[0] ?? null;
    return this;
  }

  /** How many of the stock unit one of the current unit holds. */
  get unitTimes(): number {
    return this.isMultiUnit ? (this.appCurrentOrderUnit?.conversionRule || 1000) / 1000 : 1;
  }

  /** The units to choose from; nothing for goods that have only one. */
  get units(): GoodsUnit[] {
    const units = this.isMultiUnit ? MultiUnit.appUnits(this) : [];
    return units.length > 1 ? units : [];
  }
  get unitName(): string {
    return (this.isMultiUnit ? this.appCurrentOrderUnit?.name : null) ?? this.unit ?? '';
  }
}
