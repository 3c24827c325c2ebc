/*
 * Checks how a demand line turns what the server sends into an amount, a unit and prices. `read`
 * makes a line from JSON, which settles its units and amount at once; tests then offer other units
 * or set `appStockInfo`, and look at the values derived from them. Amounts are in thousandths and
 * prices on the line in fen, while the `Str` texts are in units or yuan.
 */
import { expect, it } from 'vitest';
import { GoodsUnit, GoodsUnitType } from '../../multi_unit/model/goods_unit';
import { GoodsApplyUnit, StockInfo } from '../../stock/model/stock_info';
import { DemandApplyOrderGoods } from './demand_apply_order_goods';

/**
 * One 箱 holds 24 瓶.
 */
const boxes = { is_multi_unit: 1, order_unit: '箱', unit_transform_times: 24_000, unit: '瓶' };
/**
 * Adds the required `sku_id`, so that a test names only the values it is about.
 */
const read = (json: object) => DemandApplyOrderGoods.fromJson({ sku_id: 7, ...json });

it('a line of the server begins with what was asked for; one that was written keeps what was entered', () => {
  expect(read({ apply_num_str: '1.5' })).toMatchObject({ appDemandApplyAmount: 1500, stockNumStr: '0' });
  expect(read({ apply_num_str: '' }).appDemandApplyAmount).toBe(0);
  const line = read({ ...boxes, order_unit_apply_num_str: '2' });
  line.appDemandApplyAmount = 5000;
  // The first read set `stockContentType`, so the second stops early in `afterRead`. Otherwise the
  // amount would be derived again from the 2 箱 ordered and the 5000 lost.
  expect(DemandApplyOrderGoods.fromJson(line.toJson())).toMatchObject({
    appDemandApplyAmount: 5000,
    appCurrentOrderUnit: { name: '箱' },
  });
});

it.each([
  ['in either of its names', { order_unit: null, good_apply_unit: '箱', goods_apply_num_str: '3' }, '3箱'],
  ['only in the stock unit', { order_unit_apply_num_str: null }, '3箱'],
  ['in a unit that nobody knows', { unit_transform_times: null }, '72瓶'],
])('3 箱 that are named %s are still 72 瓶', (_, values, asked) => {
  const line = read({ ...boxes, apply_num_str: '72', order_unit_apply_num_str: '3', ...values });
  // This 箱 has no rule, which `holdsOf` would count as 1000. In the first two cases 72 瓶 come out
  // only if the line's own 24 000 is kept.
  line.setupUnits([new GoodsUnit({ name: '箱', unitType: GoodsUnitType.order })]);
  expect(`${line.appDemandApplyAmountStr}${line.appCurrentOrderUnit?.name}`).toBe(asked);
  expect(line.transformToMainUnitAmount).toBe(72_000);
});

// 29 瓶 are 1.20833… 箱, saved as 1.208, which alone would give back 28.992. The saved stock
// quantity has to settle which was meant. 0.011 瓶 are saved as 0 箱, so the amount falls back to 11
// / 24 thousandths, and rounding after × 24 restores 11.
it.each([
  ['1.208', '28.992'],
  ['1.208', '29'],
  ['0', '0.011'],
])('%s 箱 that were saved as %s 瓶 are as many', (order_unit_apply_num_str, apply_num_str) => {
  const line = read({ ...boxes, order_unit_apply_num_str, apply_num_str });
  expect(line.transformToMainUnitAmount).toBe(Number(apply_num_str) * 1000);
});

// 12.345 yuan are 1234.5 fen. Only asterisks take away the permission; "-" or a missing price
// leaves the price null but still permitted. With `from_order_type` 0 the last cost is used
// instead.
it.each([
  [{ with_tax_unit_price_str: '12.345' }, 1234.5, true],
  [{ with_tax_unit_price_str: '***' }, null, false],
  [{ with_tax_unit_price_str: '-' }, null, true],
  [{ from_order_type: 0 }, null, true],
  [{ from_order_type: 0, last_with_tax_cost_str: '3' }, 300, true],
])('the price of %j is %s', (json, price, isSeen) => {
  expect(read(json)).toMatchObject({
    appDemandApplyPrice: price,
    appHasDemandApplyPriceDataPermission: isSeen,
  });
});

// The rate is the margin over the sale price: (10 − 8) / 10 = 20%. It is negative when the cost is
// higher, and "-" when either price is missing or the sale price is 0.
it.each([
  ['10', '8', '20%'],
  ['3', '2', '33.33%'],
  ['8', '10', '-25%'],
  ['0', '1', '-'],
  ['5', '', '-'],
  ['5', '***', '***'],
])('sold for %s and bought for %s, %s is kept', (salePriceStr, withTaxDeliveryPriceStr, rate) => {
  const line = read({});
  expect(line.grossProfitRateStr).toBe('-');
  line.appStockInfo = new StockInfo({ salePriceStr, withTaxDeliveryPriceStr });
  expect(line.grossProfitRateStr).toBe(rate);
  // A box of twelve costs and brings twelve times as much.
  const unit = (name: string, conversionRule: number, unitType: GoodsUnitType) =>
    new GoodsUnit({ name, conversionRule, unitType });
  const box = unit('箱', 12_000, GoodsUnitType.order);
  box.deliveryPriceStr = Number(withTaxDeliveryPriceStr) ? String(Number(withTaxDeliveryPriceStr) * 12) : '';
  const more = { unitSettings: [box, unit('瓶', 1000, GoodsUnitType.stock)], appCurrentOrderUnit: box };
  // The units are assigned after `appStockInfo`, so its setter does not replace the price given to
  // the box. 120 against 96 is again 20%.
  expect(Object.assign(line, { isMultiUnit: true, ...more }).grossProfitRateStr).toBe(rate);
});

it('keeps the unit that a line is in, and the stock unit by which it counts, where they are no longer offered', () => {
  const line = read({ ...boxes, order_unit_apply_num_str: '2' });
  const pack = new GoodsUnit({ name: '提', conversionRule: 6000, unitType: GoodsUnitType.order });
  line.setupUnits([pack]);
  expect(line.unitSettings?.map(({ name }) => name)).toEqual(['箱', '提', '瓶']);
  // Without the 瓶, `mainUnit` would fall back to the first unit, the 箱, and 2 箱 would count as
  // 2000.
  expect(line).toMatchObject({ appCurrentOrderUnit: { name: '箱' }, transformToMainUnitAmount: 48_000 });
});

// Six 瓶 at 0.95 would be 5.7, so 5.5 shows that a unit's own price wins; the 箱 has none and costs
// 24 × 0.95 = 22.8. A masked price stays masked for it.
it.each([
  ['0.95', ['5.5', '22.8', '0.95']],
  ['***', ['5.5', '***', '***']],
  [null, ['5.5', null, null]],
])(
  'at %s for one, a unit without a price of its own costs what it holds',
  (withTaxDeliveryPriceStr, prices) => {
    const line = read(boxes);
    const pack = new GoodsUnit({ name: '提', conversionRule: 6000, unitType: GoodsUnitType.order });
    line.setupUnits([pack, ...(line.unitSettings ?? [])]);
    const own = new GoodsApplyUnit({ name: '提', withTaxDeliveryPriceStr: '5.5' });
    // Has to follow `setupUnits`: the setter writes prices only into the units that the line has
    // by then.
    line.appStockInfo = new StockInfo({ withTaxDeliveryPriceStr, goodApplyUnits: [own] });
    const priceOf = (name: string) =>
      line.unitSettings?.find((unit) => unit.name === name)?.deliveryPriceStr ?? null;
    expect(['提', '箱', '瓶'].map(priceOf)).toEqual(prices);
  },
);
