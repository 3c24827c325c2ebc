import { modelOf } from '@/toolkit/model';
import { BusinessEditOrderType } from '../../product/model/business_edit_order_type';
import type { Goods } from '../../product/model/goods';
import { GoodsFromOrderType } from '../../product/model/goods_from_order_type';
import { GoodsUnit, GoodsUnitType } from './goods_unit';

/** What lines with several units have beside the fields of `Goods`. */
export const multiUnitFields = {
  /** The unit in which the line's quantity is entered and shown. */
  appCurrentOrderUnit: modelOf(() => GoodsUnit),
};

type MultiUnitGoods = Goods & { appCurrentOrderUnit: GoodsUnit | null };

const named = (line: Goods, name: string | null) =>
  line.unitSettings?.find((unit) => unit.name === name) ?? null;

/** The unit by which all others count. The server may leave it out. */
export const stockUnitOf = (line: Goods) =>
  line.unitSettings?.find((unit) => unit.unitType === GoodsUnitType.stock) ??
  (MultiUnit.innerUnitSettins(line)[1] as GoodsUnit);

export const MultiUnit = {
  /** The units offered for choice, each name once. */
  appUnits(line: Goods): GoodsUnit[] {
    const names = new Set<string | null>(['', null]);
    return (line.unitSettings ?? []).filter(({ name, unitType }) => {
      if (unitType !== GoodsUnitType.order && unitType !== GoodsUnitType.stock) return false;
      return !names.has(name) && names.add(name);
    });
  },

  /** The order unit and the stock unit, for a line whose units the server left out. */
  innerUnitSettins: (line: Goods): GoodsUnit[] => [
    new GoodsUnit({
      conversionRule: line.unitTransformTimes,
      measureType: line.orderingUnitMeasureType,
      unitType: GoodsUnitType.order,
      name: line.orderUnit,
      unitId: line.orderUnit === line.unit ? 1 : 2,
    }),
    new GoodsUnit({
      conversionRule: 1000,
      measureType: line.unitMeasureType,
      unitType: GoodsUnitType.stock,
      name: line.unit,
      unitId: 1,
    }),
  ],

  /** Chooses the unit that a line of purchases or demand starts with, and gives it its units when it has none. */
  setupDefaultMultiUnitValue(line: MultiUnitGoods) {
    const isDemand = line.stockContentType === BusinessEditOrderType.demandGoods;
    if (!isDemand && !purchases.has(line.stockContentType)) return;

    if (line.isMultiUnit) {
      if (!line.unitSettings?.length) line.unitSettings = MultiUnit.innerUnitSettins(line);
      if (isDemand || !line.appCurrentOrderUnit) line.appCurrentOrderUnit = firstUnitOf(line);
    }
    if (isDemand && line.orderUnit !== null) line.appCurrentOrderUnit = named(line, line.orderUnit);
    if (isOrderedAgain(line)) {
      line.appCurrentOrderUnit = line.unitSettings && (named(line, line.orderUnit) ?? stockUnitOf(line));
    }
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

const firstUnitOf = (line: Goods) => MultiUnit.appUnits(line)[0] ?? stockUnitOf(line);
