/*
 * Fixes how `Goods` and `StockInfo` read server JSON and write it back: which defaults appear,
 * which loose values are converted, and which are refused.
 */
import { expect, it } from 'vitest';
import { GoodsMeasurementType } from '../../multi_unit/model/goods_unit';
import { StockInfo } from '../../stock/model/stock_info';
import { Goods } from './goods';

it('begins with neither flags nor figures, and writes no more than it has', () => {
  const neutral = { skuId: 0, isSerialItem: 0, isMultiUnit: 0, isLotCodeItem: 0 };
  const empty = Goods.fromJson({});
  expect(empty.toJson()).toEqual({ ...neutral, stockLowWarning: false, minOrderGoodsNum: 0 });
  expect(empty).toMatchObject({ name: null, unitSettings: null, isSerialItem: false });
});

it('takes ids, flags and codes as the server sends them', () => {
  // The id is too large for an exact JavaScript number, so it becomes a bigint. The text '1'
  // counts as true for `stockLowWarning` but not for `isLotCodeItem`, and fractions of amounts are
  // cut off.
  const goods = Goods.fromJson({
    sku_id: '1860000000000000001',
    isSerialItem: 1,
    isLotCodeItem: '1',
    stockLowWarning: '1',
    orderingUnitMeasureType: 5,
    amount: 1500.7,
    sellStockCount: '2500',
    unit_settings: [{ unit_type: 5, unit_id: '7' }],
  });
  expect(goods).toMatchObject({
    skuId: 1860000000000000001n,
    isSerialItem: true,
    isLotCodeItem: false,
    stockLowWarning: true,
    orderingUnitMeasureType: GoodsMeasurementType.unknow,
    amount: 1500,
    sellStockCount: 2500,
  });
  // An unknown code is not kept: 5 is written back as -99.
  expect(goods.toJson()).toMatchObject({
    orderingUnitMeasureType: -99,
    unitSettings: [{ unitType: -99, unitId: 7 }],
  });
});

// Unlike an unknown unit code, a `stockContentType` outside its enum, such as 10, is an error.
it.each([{ lpnId: 'abc' }, { stockContentType: 10 }, { name: 5 }, { unitSettings: {} }])(
  'refuses %j',
  (json) => expect(() => Goods.fromJson(json)).toThrow(TypeError),
);

it('reads the stock of a SKU', () => {
  const unit = {
    measure_type: 0,
    name: '箱',
    conversion_rate: 24000,
    with_tax_delivery_price: 1,
    with_tax_delivery_price_str: '0.01',
  };
  const json = { sku_id: 7, out_remain_stock: 1500.9, good_apply_units: [unit] };
  expect(StockInfo.fromJson(json).toJson()).toEqual({ ...json, out_remain_stock: 1500 });
  // A missing list of units is read as an empty one here, whereas `Goods` leaves `unitSettings`
  // null.
  expect(StockInfo.fromJson({ skuId: 7 }).toJson()).toEqual({ sku_id: 7, good_apply_units: [] });
});
