/*
 * Checks that a transfer line keeps quantity and price consistent when it is loaded, priced and
 * switched between units.
 */
import { expect, it } from 'vitest';
import type { GoodsUnit } from '../../multi_unit/model/goods_unit';
import { StockInfo } from '../../stock/model/stock_info';
import { AllotApplyGoods } from './allot_apply_goods';

const saved = (units: object[]) =>
  AllotApplyGoods.fromJson({
    ...{
      sku_id: 1,
      is_multi_unit: 1,
      unit: '瓶',
      order_unit: '箱',
      transform_times: 24_000,
      apply_num: 48_000,
    },
    good_apply_units: units,
  }).setUpAllotEditDefaultUnits();

// 48 bottles are 2 boxes of 24 but 4 boxes of 12; without an offered unit, the saved
// `transform_times` still gives 24.
it.each([
  ['as it was ordered', [{ name: '箱', conversion_rate: 24_000 }], 2000],
  ['that holds less today', [{ name: '箱', conversion_rate: 12_000 }], 4000],
  ['that is no longer offered', [], 2000],
])('keeps how much was asked for in a unit %s', (_, units, applyNum) => {
  const line = saved(units);
  expect([line.unitName, line.applyNum, line.stockAmount]).toEqual(['箱', applyNum, 48_000]);
});

it('reads its number anew in another unit, and keeps the price that was typed in the same one', () => {
  const line = saved([]).startWith(new StockInfo({ withTaxDeliveryPriceStr: '25' }));
  const [box, bottle] = line.units as [GoodsUnit, GoodsUnit];
  line.changeUnit(bottle);
  line.applyNum = 333;
  line.changeUnit(box);
  // 0.333 of a box is taken as a third: 8 bottles, not 7.992. At 25 × 24 = 600 a box, that costs
  // 200.
  expect([line.stockAmount, line.deliveryAmount]).toEqual([8000, 200]);
  line.deliveryPriceStr = '30';
  // Choosing the current unit again returns early; otherwise the price would go back to 600.
  line.changeUnit(box);
  expect(line.deliveryPriceStr).toBe('30');
});

it('costs what the unit holds where nobody names its price', () => {
  const line = saved([]).startWith(new StockInfo({ withTaxDeliveryPriceStr: '0.95' }));
  // 0.95 × 24 = 22.8 a box, and 2 boxes cost 45.6.
  expect([line.deliveryPriceStr, line.stockPriceStr, line.deliveryAmount]).toEqual(['22.8', '0.95', 45.6]);
});
