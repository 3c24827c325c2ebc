/*
 * Checks how `UnitConversion` orders units, describes their ratios and adds up counts. Each row
 * builds one conversion, and its `counts` follow the order of `conversion.units`, not that of the
 * list passed in.
 */
import { expect, it } from 'vitest';
import { GoodsUnit, GoodsUnitType } from '../../../feature/multi_unit/model/goods_unit';
import { UnitConversion } from './unit_conversion';

const unit = (name: string | null, conversionRule: number | null, unitType = GoodsUnitType.order) =>
  new GoodsUnit({ name, conversionRule, unitType });
const piece = unit('个', 1000, GoodsUnitType.stock);
const box = unit('箱', 12_000);

// In the first row the stock unit moves to the front, so 5 个 and 2 箱 make 5 + 2 × 12 = 29. In the
// fourth, the unit without a name is dropped and 1 × 120 + 0.5 × 10 = 125. A list without a stock
// unit gives no units, no description and a total of 0.
it.each([
  { units: [box, piece], names: '个箱', description: '1箱=12个', counts: ['5', '2'], total: '29' },
  { units: [piece], names: '个', description: '个', counts: ['05'], total: '5' },
  { units: [piece, piece, unit('个', 1000)], names: '个', description: '个', counts: ['1.'], total: '1' },
  {
    units: [piece, unit('盒', 10_000), unit('箱', 120_000), unit(null, 5000)],
    names: '个箱盒',
    description: '1箱=12盒=120个',
    counts: ['', '1', '0.5'],
    total: '125',
  },
  {
    units: [piece, unit('半', 500)],
    names: '个半',
    description: '1个=2半',
    counts: ['1', '3'],
    total: '2.5',
  },
  // 0.1 and 0.2 add up exactly; a third is cut, then rounded.
  {
    units: [unit('斤', 3000, GoodsUnitType.stock), piece],
    names: '斤个',
    description: '1斤=3个',
    counts: ['0.3', '1'],
    total: '0.633',
  },
  // Without a rule a unit counts as the stock unit, and stands last.
  {
    units: [piece, unit('把', null), box],
    names: '个箱把',
    description: '1箱=12个=12把',
    counts: ['', '', '7'],
    total: '7',
  },
  { units: [box], names: '', description: '', counts: [], total: '0' },
])('$names: $description, $counts are $total', ({ units, names, description, counts, total }) => {
  const conversion = new UnitConversion(units);
  expect(conversion.units.map(({ name }) => name).join('')).toBe(names);
  expect([conversion.description, conversion.totalOf(counts)]).toEqual([description, total]);
});
