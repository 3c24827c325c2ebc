import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { BusinessEditOrderType } from '../../product/model/business_edit_order_type';
import type { Goods } from '../../product/model/goods';
import { GoodsFromOrderType } from '../../product/model/goods_from_order_type';
import { GoodsUnit, GoodsUnitType } from './goods_unit';
import type { MultiUnitGoods } from './multi_unit_goods';

const { toStockAmount } = StockNumberConvert;
const { order, stock } = GoodsUnitType;

const isStockUnit = ({ unitType }: GoodsUnit) => unitType === stock;

/** 3 of an order unit of which nothing says how much it holds would count as 3 of the stock unit. */
const isUsable = ({ unitType, conversionRule }: GoodsUnit) =>
  unitType === stock || (unitType === order && !!conversionRule);

const newStockUnit = ({ unit: name, unitMeasureType: measureType }: Goods) =>
  new GoodsUnit({ conversionRule: 1000, measureType, unitType: stock, name, unitId: 1 });

/** The unit by which all others count. The server may leave it out. */
export const stockUnitOf = (line: Goods) => line.unitSettings?.find(isStockUnit) ?? newStockUnit(line);

/** The unit that a saved line is in. */
export const orderedUnitOf = (line: Goods) =>
  MultiUnit.appUnits(line).find(({ name }) => name === line.orderUnit) ?? stockUnitOf(line);

const firstUnitOf = (line: Goods) => MultiUnit.appUnits(line)[0] ?? stockUnitOf(line);

/** The unit that a line begins with: the one that its goods is ordered in, or else the first. */
export const startUnitOf = (line: Goods) =>
  line.orderUnit === null ? firstUnitOf(line) : orderedUnitOf(line);

/**
 * Whether a line is in the unit that it was ordered in, which still holds as much. Only then does it have the quantity
 * and the price that the server names for that unit.
 */
export function isAsOrdered(line: MultiUnitGoods): boolean {
  const { isMultiUnit, appCurrentOrderUnit: current, orderUnit, unitTransformTimes } = line;
  if (!isMultiUnit || !current || !orderUnit || current.name !== orderUnit) return false;
  return !unitTransformTimes || unitTransformTimes === current.conversionRule;
}

/**
 * What somebody means who types, or saves, a quantity with three decimals, in thousandths of a unit that holds `times` of
 * the stock unit. 1.208 箱 of 24 are what is `known`, if that is written so; else 29 瓶, and not 28.992. 1.235 箱 of 12.5
 * 千克 are 15.438 千克, as they are booked. The answer has all decimals that this takes: price and sum follow from it.
 */
export function amountMeant(written: string, times = 1, known: number | null = null): number {
  const amount = toStockAmount(written);
  const whole = (Math.round((amount * times) / 1000) * 1000) / times;
  const isWrittenSo = (exact: number | null) => exact !== null && Math.abs(exact - amount) <= 0.5;
  // Who types 0 means none, however little there is.
  return (amount && [known, whole].find(isWrittenSo)) ?? Math.round(amount * times) / times;
}

export const MultiUnit = {
  /** The units offered for choice, each name once. */
  appUnits(line: Goods): GoodsUnit[] {
    const names = new Set<string | null>(['', null]);
    return (line.unitSettings ?? []).filter(
      (unit) => isUsable(unit) && !names.has(unit.name) && names.add(unit.name),
    );
  },

  /** The units that are offered for a line, and what may be missing there: the one that it is in, and the stock unit. */
  innerUnitSettins(line: Goods, offered: readonly GoodsUnit[] = []): GoodsUnit[] {
    const { unit, orderUnit: name, unitTransformTimes: conversionRule } = line;
    const units = offered.filter((one) => isStockUnit(one) || (isUsable(one) && one.name !== unit));
    const measureType = line.orderingUnitMeasureType;
    const own = new GoodsUnit({ conversionRule, measureType, unitType: order, name, unitId: 2 });
    const isOffered = !name || name === unit || units.some((one) => one.name === name);
    return [
      ...(isUsable(own) && !isOffered ? [own] : []),
      ...units,
      ...(units.some(isStockUnit) ? [] : [newStockUnit(line)]),
    ];
  },

  /** Chooses the unit that a line of purchases or demand starts with, and gives it its units when it has none. */
  setupDefaultMultiUnitValue(line: MultiUnitGoods) {
    const isDemand = line.stockContentType === BusinessEditOrderType.demandGoods;
    if (!isDemand && !purchases.has(line.stockContentType)) return;

    if (line.isMultiUnit) {
      if (!line.unitSettings?.length) line.unitSettings = MultiUnit.innerUnitSettins(line);
      if (isDemand) line.appCurrentOrderUnit = startUnitOf(line);
      else line.appCurrentOrderUnit ??= firstUnitOf(line);
    }
    if (isOrderedAgain(line)) line.appCurrentOrderUnit = orderedUnitOf(line);
  },
};

const purchases = new Set<BusinessEditOrderType | null>([
  BusinessEditOrderType.purchaseOrder,
  BusinessEditOrderType.purchaseReturn,
  BusinessEditOrderType.purchaseIn,
]);

const isOrderedAgain = (line: Goods) =>
  line.stockContentType === BusinessEditOrderType.purchaseOrder &&
  line.fromOrderType === GoodsFromOrderType.purchaseOrderAgain;
