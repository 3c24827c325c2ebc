import { GoodsUnit, GoodsUnitType } from '../../multi_unit/model/goods_unit';
import type { Goods } from '../../product/model/goods';
import type { GoodsApplyUnit, StockInfo } from '../../stock/model/stock_info';

type MultiUnitLine = Goods & { appCurrentOrderUnit: GoodsUnit | null };

const STOCK_UNIT_ID = 1;

/** Each further unit is numbered after the one before it. */
function orderUnits(applyUnits: readonly GoodsApplyUnit[], stockUnit: string | null): GoodsUnit[] {
  let id = STOCK_UNIT_ID + 1;
  return applyUnits.map((unit) => {
    id = unit.name === stockUnit ? STOCK_UNIT_ID : id + 1;
    return GoodsUnit.fromApplyUnit(unit, id);
  });
}

/** Gives a line the units that its SKU can be ordered in now, and goes on in the unit that it was ordered in. */
export function takeUnitsOf(line: MultiUnitLine, info: StockInfo | null) {
  const { unit: name, orderUnit, isMultiUnit, unitMeasureType: measureType } = line;
  if (!info?.goodApplyUnits?.length) return;
  const stockUnit = new GoodsUnit({
    ...{ conversionRule: 1000, measureType, unitId: STOCK_UNIT_ID },
    ...{ unitType: GoodsUnitType.stock, name },
  });
  const before = line.appCurrentOrderUnit;
  if (isMultiUnit) line.unitSettings = [...orderUnits(info.goodApplyUnits, name), stockUnit];
  line.appCurrentOrderUnit = stockUnit;
  if (!orderUnit) return;
  // A unit that is no longer offered still says how much the saved quantity is.
  const known = [...(line.unitSettings ?? []), ...(before ? [before] : [])];
  line.appCurrentOrderUnit = known.find((unit) => unit.name === orderUnit) ?? null;
}
