import { codeOf, eitherKeys, idOrText, model, number, text } from '@/toolkit/model';
import type { GoodsApplyUnit } from '../../stock/model/stock_info';

export enum GoodsMeasurementType {
  unknow = -99,
  count = 0,
  weight = 10,
}

export enum GoodsUnitType {
  unknow = -99,
  order = 0,
  sale = 1,
  stock = 2,
}

export enum GoodsPrimaryUnit {
  unknow = -99,
  primary = 0,
  unprimary = 1,
}

/** A unit in which goods are counted or ordered, such as 箱. Its goods tell their units apart by name. */
export class GoodsUnit extends model(
  'GoodsUnit',
  eitherKeys({
    /** How many thousandths of the stock unit one of this unit holds: 24000 for a 箱 of 24 瓶. */
    conversionRule: number,
    measureType: codeOf(GoodsMeasurementType, GoodsMeasurementType.unknow),
    unitType: codeOf(GoodsUnitType, GoodsUnitType.unknow),
    name: text,
    unitId: idOrText,
    primaryUnit: codeOf(GoodsPrimaryUnit, GoodsPrimaryUnit.unknow),
    deliveryPriceStr: text,
    deliveryPrice: number,
  }),
) {
  static fromApplyUnit({ name, conversionRate: conversionRule }: GoodsApplyUnit): GoodsUnit {
    return new GoodsUnit({ name, conversionRule, unitType: GoodsUnitType.order });
  }
}
