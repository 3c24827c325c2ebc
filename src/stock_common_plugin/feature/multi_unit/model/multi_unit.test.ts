/*
 * Pins down how a line gets its units and what a typed quantity means in them. The cases cover
 * which units are offered, which one a line starts with for each kind of document, how missing
 * units are built from the line's own fields, and how `amountMeant` rounds.
 */
import { expect, it } from 'vitest';
import { BusinessEditOrderType } from '../../product/model/business_edit_order_type';
import { GoodsFromOrderType } from '../../product/model/goods_from_order_type';
import { GoodsUnit, GoodsUnitType } from './goods_unit';
import { amountMeant, MultiUnit } from './multi_unit';
import { MultiUnitGoods as Line } from './multi_unit_goods';

const { order, sale, stock } = GoodsUnitType;
/**
 * The default of 1000 means one stock unit. Null is passed on as null, since a default replaces
 * only a missing argument.
 */
const unit = (name: string | null, unitType: GoodsUnitType, conversionRule: number | null = 1000) =>
  new GoodsUnit({ name, unitType, conversionRule });
const units = () => [unit('瓶', stock), unit('箱', order, 24000)];

it('offers the order units and the stock unit, each name once', () => {
  const unitSettings = [
    unit('瓶', stock),
    unit('箱', order),
    unit('箱', order, 6000),
    unit('克', sale),
    unit('托', order, null),
    unit('', order),
    unit(null, order),
  ];
  // Only 瓶 and the first 箱 remain: the second 箱 repeats a name, 克 is a sale unit, 托 does not say
  // what it holds, and the last two have no name.
  expect(MultiUnit.appUnits(new Line({ unitSettings }))).toEqual(unitSettings.slice(0, 2));
  expect(MultiUnit.appUnits(new Line())).toEqual([]);
});

const { demandGoods, purchaseIn, purchaseOrder, stockOut } = BusinessEditOrderType;
const again = GoodsFromOrderType.purchaseOrderAgain;

// Each row gives a title, the kind of document, the fields that differ from the basic line, and
// the name of the unit expected. Undefined means that no unit was chosen.
it.each([
  ['demand without units takes the order unit', demandGoods, { orderUnit: '箱' }, '箱'],
  [
    'demand forgets the unit before',
    demandGoods,
    { unitSettings: units(), appCurrentOrderUnit: unit('箱', order) },
    '瓶',
  ],
  [
    'demand in an unknown unit is in the stock unit',
    demandGoods,
    { unitSettings: units(), orderUnit: '袋' },
    '瓶',
  ],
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

it('takes what the line says where the unit that it is in comes without what it holds', () => {
  const line = new Line({ unit: '瓶', orderUnit: '箱', unitTransformTimes: 24000 });
  // The offered 箱 holds null and is dropped, so one is built from `unitTransformTimes` and put
  // first.
  const offered = [unit('瓶', stock), unit('箱', order, null), unit('提', order, 6000)];
  const made = MultiUnit.innerUnitSettins(line, offered);
  expect(made.map(({ name, conversionRule }) => `${name} ${conversionRule}`)).toEqual([
    ...['箱 24000', '瓶 1000', '提 6000'],
  ]);
});

// Traced for 1.208 of 24: 1208 × 24 is 28992, the nearest whole stock unit is 29000, and 29000 /
// 24 is 1208.33, within 0.5 of 1208, so 29000 is meant. With 0.25 of 10, the whole 3000 would be
// 300 and not 250, so 2500 stays.
it.each([
  ['1.208', 24, null, 29_000],
  ['1.208', 24, 28_992, 28_992],
  // Others may round the half up, or down.
  ['1.001', 20, 20_010, 20_010],
  ['1', 20, 20_010, 20_010],
  ['2', 20, 20_010, 40_000],
  ['0.25', 10, null, 2500],
  ['1.234', 1, 2000, 1234],
  ['0', 5000, 2000, 0],
  // Half a gram more than is written.
  ['1.235', 12.5, null, 15_438],
])('%s of a unit of %s, where %s are known, means %s of the stock unit', (written, times, known, inStock) => {
  // `known` is listed in thousandths of the stock unit, but the function takes it per entered
  // unit, hence the division. Multiplying back leaves tiny float errors, so the comparison is
  // approximate.
  expect(amountMeant(written, times, known && known / times) * times).toBeCloseTo(inStock, 6);
});
