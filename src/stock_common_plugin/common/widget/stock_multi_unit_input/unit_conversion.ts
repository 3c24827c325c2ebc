import { type Decimal, decimalOf, decimalOrZero } from '@/toolkit/decimal';
import { type GoodsUnit, GoodsUnitType } from '../../../feature/multi_unit/model/goods_unit';
import { StockNumberConvert } from '../../utils/convert/stock_number_convert';

const ROUND_DOWN = 0;

/** A unit without a rule, or with one that nothing can be divided by, counts as the stock unit. */
const ruleOf = (unit: GoodsUnit) => unit.conversionRule || 1000;

/** How many of the second unit the first one holds. */
const ratioOf = (unit: GoodsUnit, other: GoodsUnit) =>
  (decimalOf(ruleOf(unit)) as Decimal).div(ruleOf(other)).round(8, ROUND_DOWN);

const numberText = (value: Decimal) =>
  StockNumberConvert.removeSurplusZero(value.toNumber(), { fractionDigits: 3 });

/** The units in which a line can be counted, and how they convert. */
export class UnitConversion {
  readonly stockUnit: GoodsUnit | undefined;
  /** Each once, the largest first. */
  private readonly _sorted: readonly GoodsUnit[];

  constructor(units: readonly GoodsUnit[]) {
    this.stockUnit = units.find(({ unitType }) => unitType === GoodsUnitType.stock);
    const named = this.stockUnit ? units.filter(({ name }) => name) : [];
    this._sorted = named
      .filter((unit, index) => named.findIndex((other) => isSame(unit, other)) === index)
      .sort((one, other) => (other.conversionRule ?? 0) - (one.conversionRule ?? 0));
  }

  /** The stock unit first; none without one. */
  get units(): readonly GoodsUnit[] {
    const { stockUnit } = this;
    if (!stockUnit || this._sorted.length === 0) return [];
    return [stockUnit, ...this._sorted.filter((unit) => !isSame(unit, stockUnit))];
  }

  /** What was counted in each of `units`, together in the stock unit. */
  totalOf(counts: readonly string[]): string {
    const { units, stockUnit } = this;
    const total = units.reduce(
      (sum, unit, index) =>
        sum.plus(decimalOrZero(counts[index] ?? '').times(ratioOf(unit, stockUnit as GoodsUnit))),
      decimalOrZero(0),
    );
    return numberText(total);
  }

  /** "1箱=12个" */
  get description(): string {
    const [largest, ...others] = this._sorted;
    if (!largest) return '';
    if (others.length === 0) return largest.name ?? '';
    return this._sorted.map((unit) => numberText(ratioOf(largest, unit)) + unit.name).join('=');
  }
}

const isSame = (one: GoodsUnit, other: GoodsUnit) =>
  one.name === other.name && one.conversionRule === other.conversionRule;
