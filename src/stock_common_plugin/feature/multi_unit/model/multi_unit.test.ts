import { expect, it } from 'vitest';
import { model } from '@/toolkit/model';
import { BusinessEditOrderType } from '../../product/model/business_edit_order_type';
import { Goods } from '../../product/model/goods';
import { GoodsFromOrderType } from '../../product/model/goods_from_order_type';
import { GoodsUnit, GoodsUnitType } from './goods_unit';
import { MultiUnit, multiUnitFields } from './multi_unit';

class Line extends model('Line', multiUnitFields, Goods) {}

const { order, sale, stock } = GoodsUnitType;
const unit = (name: string | null, unitType: GoodsUnitType, conversionRule = 1000) =>
  new GoodsUnit({ name, unitType, conversionRule });
const units = () => [unit('瓶', stock), unit('箱', order, 24000)];

it('offers the order units and the stock unit, each name once', () => {
  const unitSettings = [
    unit('瓶', stock),
    unit('箱', order),
    unit('箱', order, 6000),
    unit('克', sale),
    unit('', order),
    unit(null, order),
  ];
  expect(MultiUnit.appUnits(new Line({ unitSettings }))).toEqual(unitSettings.slice(0, 2));
  expect(MultiUnit.appUnits(new Line())).toEqual([]);
});

const { demandGoods, purchaseIn, purchaseOrder, stockOut } = BusinessEditOrderType;
const again = GoodsFromOrderType.purchaseOrderAgain;

it.each([
  ['demand without units takes the order unit', demandGoods, { orderUnit: '箱' }, '箱'],
  [
    'demand forgets the unit before',
    demandGoods,
    { unitSettings: units(), appCurrentOrderUnit: unit('箱', order) },
    '瓶',
  ],
  ['demand in an unknown unit has none', demandGoods, { unitSettings: units(), orderUnit: '袋' }, undefined],
  [
    'a purchase keeps its unit',
    purchaseIn,
    { unitSettings: units(), appCurrentOrderUnit: unit('箱', order) },
    '箱',
  ],
  ['a purchase begins with the first', purchaseIn, { unitSettings: units() }, '瓶'],
  ['without a unit for orders: the stock unit', purchaseIn, { unitSettings: [unit('克', sale)] }, '瓶'],
  [
    'an order placed again keeps its own',
    purchaseOrder,
    { unitSettings: units(), fromOrderType: again, orderUnit: '箱' },
    '箱',
  ],
  ['other orders choose none', stockOut, { unitSettings: units() }, undefined],
])('%s', (_, stockContentType, values, name) => {
  const line = new Line({
    stockContentType,
    isMultiUnit: true,
    unit: '瓶',
    unitTransformTimes: 24000,
    ...values,
  });
  MultiUnit.setupDefaultMultiUnitValue(line);
  expect(line.appCurrentOrderUnit?.name).toBe(name);
});

it('makes the two units of a line that came without', () => {
  const line = new Line({ unit: '瓶', orderUnit: '箱', unitTransformTimes: 24000 });
  const made = MultiUnit.innerUnitSettins(line);
  expect(made.map(({ name, conversionRule, unitId }) => [name, conversionRule, unitId])).toEqual([
    ['箱', 24000, 2],
    ['瓶', 1000, 1],
  ]);
});
