/*
 * Follows a purchase line from the server's JSON or a picked product, through changes of unit, to
 * the request that is sent back. Quantities are thousandths and prices are fen, both for the unit
 * the line is entered in, so most cases check that quantity and price move together. Whether
 * prices are visible is one static flag shared by all tests; those that need it call seePrices
 * first.
 */
import { expect, it, onTestFinished } from 'vitest';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { StockDataPermissionUtils } from '../../../common/utils/stock_data_permission_utils';
import { GoodsUnit, GoodsUnitType } from '../../multi_unit/model/goods_unit';
import { GoodsSpuModel, Skus } from '../../select_goods/model/goods_spu_model';
import { StockInfo } from '../../stock/model/stock_info';
import { PurchaseInOrderGoods } from './purchase_in_order_goods';
import { PurchaseInRequestGoods } from './purchase_in_request_goods';

const BOX = { is_multi_unit: 1, order_unit: '箱', unit: '瓶', unit_transform_times: 12_000 };
const applyUnit = (name: string, rate: number) => ({
  ...{ name, conversion_rate: rate, measure_type: 0, is_primary: false },
  ...{ with_tax_delivery_price: 0, with_tax_delivery_price_str: '0' },
});
const infoWith = (...units: object[]) => StockInfo.fromJson({ good_apply_units: units });

/**
 * The flag is static and would leak into later tests. The reset is registered with the test, so it
 * runs even when an expectation fails.
 */
function seePrices() {
  StockDataPermissionUtils.hasPurchasePricePermission = true;
  onTestFinished(() => {
    StockDataPermissionUtils.hasPurchasePricePermission = false;
  });
}

// With a box of 12, an estimate of 24,000 thousandths of a bottle is 2,000 thousandths of a box. A
// price in yuan becomes fen, so 12.5 is 1250, while the masked text is no number and gives null,
// not 0.
it.each([
  [
    { estimate_num: 24_000, with_tax_cost_str: '12.5' },
    { appPurchaseAmount: 24_000, appPurchasePrice: 1250 },
  ],
  [
    { ...BOX, estimate_num: 24_000 },
    { appPurchaseAmount: 2000, appPurchasePrice: null },
  ],
  // Only the estimate says how much is to come.
  [{ ...BOX, estimate_num: 24_000, amount_str: '12', order_amount: 1000 }, { appPurchaseAmount: 2000 }],
  [
    { ...BOX, order_unit_with_tax_cost_str: '60' },
    { appPurchaseAmount: 0, appPurchasePrice: 6000 },
  ],
  [{ with_tax_cost_str: '***' }, { appPurchasePrice: null }],
])('an announced line %j begins with %j', (item, line) => {
  expect(PurchaseInOrderGoods.fromNotifyOrder({ sku_id: 7, stock_num: 12_500, ...item })).toMatchObject({
    ...{ stockContentType: 1, stockNumStr: '12.5' },
    ...line,
  });
});

// The second round offers bottles only, yet the line must stay in boxes: 2 boxes are 24 bottles,
// and 60 for a box is 5 for a bottle.
it('a saved line goes on in its unit, also when that is no longer offered', () => {
  seePrices();
  const saved = { ...BOX, sku_id: 7, order_amount: 2000, amount: 24_000, order_unit_with_tax_cost_str: '60' };
  for (const units of [[applyUnit('瓶', 1000), applyUnit('箱', 12_000)], [applyUnit('瓶', 1000)]]) {
    const line = PurchaseInOrderGoods.fromOrder(saved);
    line.initDefaultMultiUnitValue(infoWith(...units));
    expect(line).toMatchObject({ appCurrentOrderUnit: { name: '箱' }, stockUnitAmountStr: '24' });
    expect(line).toMatchObject({ appPurchasePriceStr: '60', appStockPurchasePriceStr: '5' });
  }
});

/**
 * 29 bottles are 1.2083 boxes of 24, cut to 1.208 in thousandths, and 0.95 for a bottle makes 22.8
 * for a box.
 */
const PIECES = { is_multi_unit: 1, unit: '瓶', amount: 29_000, with_tax_cost_str: '0.95' };
const BOXES = { ...PIECES, order_unit: '箱', unit_transform_times: 24_000 };

// The stock unit's figures win when the order's unit no longer fits. Saved as 2.417 boxes of 12 at
// 11.4, the line becomes 1.208 boxes of 24 at 22.8. Without a named or known unit, the order's
// figures are ignored and the line falls back to 29 bottles.
it.each([
  [
    'its order unit',
    { ...BOXES, order_amount: 1208, order_unit_with_tax_cost_str: '22.8' },
    '1.208箱',
    '22.8',
  ],
  ['neither quantity nor price in it', BOXES, '1.208箱', '22.8'],
  [
    'one that holds something else today',
    { ...BOXES, unit_transform_times: 12_000, order_amount: 2417, order_unit_with_tax_cost_str: '11.4' },
    '1.208箱',
    '22.8',
  ],
  [
    'one that only the goods know',
    { ...BOXES, unit_transform_times: null, order_amount: 1208 },
    '1.208箱',
    '22.8',
  ],
  ['one that nobody knows', { ...BOXES, order_unit: '托', unit_transform_times: null }, '29瓶', '0.95'],
  ['none', { ...PIECES, order_amount: 1208, order_unit_with_tax_cost_str: '22.8' }, '29瓶', '0.95'],
])('a saved line with %s is still 29 瓶 at 0.95', (_, saved, amount, price) => {
  seePrices();
  const line = PurchaseInOrderGoods.fromOrder({ sku_id: 7, ...saved });
  // The unit 托 is offered without a conversion rate, so nothing can be worked out for it.
  line.initDefaultMultiUnitValue(infoWith({ name: '托' }, applyUnit('瓶', 1000), applyUnit('箱', 24_000)));
  expect(`${line.appPurchaseAmountStr}${line.unitName}`).toBe(amount);
  // 1.208 times 24 is only 28.992. The saved 29,000 has to be taken into account to get back to 29
  // bottles.
  expect([line.stockUnitAmountStr, line.appPurchasePriceStr]).toEqual(['29', price]);
  // parseFloat stops at the unit's name, so the expected quantity is 1208 for boxes and 29,000 for
  // bottles.
  expect(PurchaseInRequestGoods(line)).toMatchObject({ order_amount: parseFloat(amount) * 1000 });
});

it('what a saved line lacks stays unknown, and its date is told in two ways', () => {
  seePrices();
  const line = PurchaseInOrderGoods.fromOrder({ sku_id: 7, amount_str: '3', produce_date_str: '2026-05-01' });
  expect(line).toMatchObject({ appAmount: 3000, appPurchasePrice: null, appProduceDateStr: '2026-05-01' });
  // An unknown price must be absent from the request; a 0 would claim that the goods were free.
  expect(PurchaseInRequestGoods(line)).not.toHaveProperty('with_tax_cost_str');
});

it('a price that is hidden from the clerk is left to the server', () => {
  const line = new PurchaseInOrderGoods({ skuId: 7, appPurchaseAmount: 1000 });
  const hidden = { sku_id: 7, stock_num_str: '1', with_tax_amount_str: '***' };
  expect(PurchaseInRequestGoods(line)).toEqual(hidden);
  // The setter takes yuan. The unit price is sent even while the total stays masked.
  line.appPurchasePriceActual = 19.99;
  expect(PurchaseInRequestGoods(line)).toMatchObject({
    with_tax_cost_str: '19.99',
    with_tax_amount_str: '***',
  });
  seePrices();
  expect(PurchaseInRequestGoods(line)).toMatchObject({ with_tax_amount_str: '19.99' });

  // Never bought before: the clerk sees 0, and that is sent. A right that has just come shows no price yet.
  const fresh = new PurchaseInOrderGoods({ skuId: 7, appPurchaseAmount: 1000 });
  expect(PurchaseInRequestGoods(fresh)).toEqual(hidden);
  // Needs the permission granted above: without it, a missing last price would stay null instead
  // of becoming 0.
  fresh.setupPurchasePriceDefaultValue(null);
  expect(PurchaseInRequestGoods(fresh)).toMatchObject({ with_tax_cost_str: '0', with_tax_amount_str: '0' });
});

it('a quantity in another unit goes out exactly', () => {
  const line = new PurchaseInOrderGoods({ skuId: 7, isMultiUnit: true });
  // In floating point 2.01 * 1000 is 2009.9999999999998, so cutting off the decimals would lose a
  // thousandth.
  line.appAmount = StockNumberConvert.toStockAmount('2.01');
  expect(PurchaseInRequestGoods(line)).toMatchObject({ order_amount: 2010, order_unit_num_str: '2.01' });
});

it('0.333 箱 of 24 are 8 瓶 and cost as much, whether unit or number comes first', () => {
  seePrices();
  const [bottle, box] = [1000, 24_000].map(
    (conversionRule) => new GoodsUnit({ name: String(conversionRule), conversionRule }),
  ) as [GoodsUnit, GoodsUnit];
  // isMultiUnit is needed here, as the price is not converted for a line without it.
  const line = new PurchaseInOrderGoods({ skuId: 7, isMultiUnit: true, appCurrentOrderUnit: bottle });
  Object.assign(line, { appAmount: line.amountOf('0.333'), appPurchasePriceActual: 25 });
  const sent = () => {
    const { stock_num_str, order_unit_num_str, with_tax_amount_str } = PurchaseInRequestGoods(line);
    return [stock_num_str, order_unit_num_str, with_tax_amount_str];
  };
  line.changeUnit(box);
  // 0.333 of a box of 24 is 7.992 bottles and is taken as 8. At 25 each that costs 200, where
  // 0.333 times the box price of 600 would give 199.8.
  expect(sent()).toEqual(['8', '0.333', '200']);
  line.changeUnit(bottle);
  // Going back keeps the number 0.333, not the 8 bottles, so the total is 0.333 times 25.
  expect(sent()).toEqual(['0.333', '0.333', '8.325']);
});

// 12.34567 yuan are 1234.567 fen for a bottle, and 12 times that for the box. Goods with
// specifications get no order unit, so the bottle's price stands.
it.each([
  [true, 14_814.804, '箱'],
  [false, 1234.567, undefined],
])('a picked goods has the last price of its unit; without specifications: %s', (isNonSpec, price, unit) => {
  const box = new GoodsUnit({ name: '箱', conversionRule: 12_000, unitType: GoodsUnitType.order });
  const spu = new GoodsSpuModel({ unit: '瓶', multiUnitsSpu: 1, isNonSpec, unitSettings: [box] });
  const info = new StockInfo({ inLastWithTaxCostStr: '12.34567' });
  const line = PurchaseInOrderGoods.convertFromSpuModel(spu, new Skus({ skuId: 7 }), info);
  expect([line.appPurchasePrice, line.appCurrentOrderUnit?.name]).toEqual([price, unit]);
  // Picked again, it has no more units than before.
  PurchaseInOrderGoods.convertFromSpuModel(spu, new Skus({ skuId: 7 }), info);
  // The stock unit is added to a copy of the list. Adding it to the product's own list would make
  // that grow with each pick.
  expect(spu.unitSettings).toEqual([box]);
});
