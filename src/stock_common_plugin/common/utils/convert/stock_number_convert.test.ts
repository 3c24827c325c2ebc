/*
 * Pins down the texts and numbers of the stock converters by examples: scaling, rounding, trailing
 * zeros, hidden prices and missing values. Most converters take one value and share a table; those
 * with options or two operands have their own cases.
 */
import { expect, it } from 'vitest';
import { StockNumberConvert as Convert } from './stock_number_convert';

it.each([
  ['decimalText', [24000, 1208.333, null], ['24.0', '1.208', '0.0']],
  ['toAmountStr', [12500, 3000, 1, 1234567, -2500, null], ['12.5', '3', '0.001', '1234.567', '-2.5', '0']],
  ['toAmountSixStr', [12345678, 1000000, 1, null], ['12.345678', '1', '0.000001', '0']],
  ['toPriceStr', [1999, 1990, 2000, 5, null], ['19.99', '19.9', '20', '0.05', '0']],
  ['showAmount', [1234567, 3000, 1], ['1234.567', '3', '0.001']],
  ['toShowAmount', ['12500', '***'], ['12.5', '***']],
  ['yuanForShow', ['19.9', '20', '***', '', null], ['19.90', '20.00', '***', '-', '-']],
  ['scaleAmount', [1.23456, 2, -0.0001], ['1.235', '2', '0']],
  ['scaleAmountDouble', [1.23456], [1.235]],
  ['scalNumStr', [1.23456], ['1.2346']],
  ['removeSurplusZero', [12, 12.34567, 0.99999, null], ['12', '12.3457', '1.0', '0']],
  ['toStockAmount', ['1.5', '2.01', ' 0.0005 '], [1500, 2010, 0.5]],
  ['toStockPrice', ['19.99'], [1998.9999999999998]],
  ['stockPrice', ['19.99', '12.345', '0.123456', '', null], [1999, 1234.5, 12.35, 0, 0]],
  ['valueOrZero', ['abc', '2.5'], [0, 2.5]],
  ['valueOrMax', ['', '2.5'], [999999.999, 2.5]],
] as const)('%s of %j is %j', (name, values, results) => {
  // The converter is called detached from its object, which works because they reach one another
  // through StockNumberConvert and not through this.
  const convert = Convert[name] as (value: unknown) => unknown;
  expect(values.map((value) => convert(value))).toEqual(results);
});

it('keeps zeros and decimals as asked', () => {
  expect(Convert.toPriceStr(1234.5, { fractionDigits: 4 })).toBe('12.345');
  expect(Convert.toPriceStr(1990, { removeTaillingZero: false })).toBe('19.90');
  // 1999.5 fen, rounded up to whole fen.
  expect(Convert.stockPrice('19.995', { fractionDigits: 0 })).toBe(2000);
});

it.each(['toStockAmount', 'toStockPrice', 'stockPrice'] as const)(
  '%s refuses a text that is no number',
  (name) => expect(() => Convert[name]('abc')).toThrow('"abc" is not a number'),
);

// A missing price outweighs a hidden one, since "-" is looked for first.
it.each([
  ['1.10', '2.205', '3.305'],
  ['0.1', '0.2', '0.3'],
  ['3', '-', '-'],
  ['***', '1', '***'],
])('adds %s and %s to %s', (one, other, sum) => expect(Convert.addTotalPrice(one, other)).toBe(sum));

// The unit is added last, so "-" and "***" never carry it.
it.each([
  ['12.5', '3', {}, '37.5'],
  ['0.1', '3', { showPirceUnit: true }, '0.3 元'],
  ['19.99', '1.5', { fractionDigits: 2 }, '29.98'],
  [null, '1', { showPirceUnit: true }, '-'],
  ['**', '2', {}, '***'],
  ['5', '', {}, '-'],
])('%s times %s with %j is %s', (price, amount, options, total) =>
  expect(Convert.totalPriceStrForShow(price, amount, options)).toBe(total),
);
