import { bool, codeOf, eitherKeys, model, number, text } from '@/toolkit/model';
import { GoodsMeasurementType, GoodsUnit, GoodsUnitType } from '../../multi_unit/model/goods_unit';

/** A unit in which a line of a transfer can be applied for. */
export class AllotApplyUnit extends model(
  'AllotApplyUnit',
  eitherKeys({
    measureType: codeOf(GoodsMeasurementType, GoodsMeasurementType.unknow),
    isPrimary: bool,
    name: text,
    /** How many thousandths of the stock unit it holds. */
    conversionRate: number,
    withTaxDeliveryPrice: number,
    withTaxDeliveryPriceStr: text,
  }),
) {
  toGoodsUnit() {
    const { name, measureType, conversionRate: conversionRule } = this;
    return new GoodsUnit({ name, measureType, conversionRule, unitType: GoodsUnitType.order });
  }
}
