/*
 * Checks amounts as text in tables of input and expected output: the exact functions first, then
 * those in floating point, then the helpers that trim zeros and read numbers. Rounding ties,
 * negative values that round to zero and the largest safe integer are where the two ways could go
 * wrong.
 */
import { expect, it } from 'vitest';
import { AmountUtils, NumAmountUtils } from './amount_utils';
import { removeSurplusZero, removeTailingZero, safeParseDouble } from './number_text';

const largest = Number.MAX_SAFE_INTEGER;

// Parts of a fen are cut off, not rounded: 999.9 counts as 999 and gives 9.99, and -0.9 becomes
// zero without a sign.
it.each([
  [null, '0.00', '¥0'],
  [0, '0.00', '¥0.00'],
  [-0, '0.00', '¥0.00'],
  [5, '0.05', '¥0.05'],
  [-5, '-0.05', '¥-0.05'],
  [150, '1.50', '¥1.50'],
  [-150, '-1.50', '¥-1.50'],
  [999.9, '9.99', '¥9.99'],
  [-0.9, '0.00', '¥0.00'],
  [largest, '90071992547409.91', '¥90071992547409.91'],
])('%j fen: %s, with its sign %s', (fen, yuan, price) => {
  expect([AmountUtils.toYuanByFen(fen), AmountUtils.toAmountPrice(fen)]).toEqual([yuan, price]);
});

it.each([
  [100, '1'],
  [150, '1.50'],
  [0, '0'],
  [-100, '-1'],
  [10000, '100'],
])('%j fen without empty decimals: %s', (fen, text) => {
  expect(AmountUtils.toYuanByFenFlex(fen)).toBe(text);
});

// Ties go away from zero: 125 thousandths are 0.125 and give 0.13, -125 give -0.13. -4 rounds to
// zero and loses its sign.
it.each([
  [125, 2, '0.13'],
  [-125, 2, '-0.13'],
  [124, 2, '0.12'],
  [-4, 2, '0.00'],
  [1005, 2, '1.01'],
  [125, 3, '0.125'],
  [125, 4, '0.1250'],
  [500, 0, '1'],
  [-499, 0, '0'],
  [largest, 2, '9007199254740.99'],
])('%j thousandths with %j decimals, exactly: %s', (thousandths, fractionDigits, text) => {
  expect(AmountUtils.down1000(thousandths, { fractionDigits })).toBe(text);
});

// 100.5 shows the difference to exact rounding: 1.005 is stored slightly below the tie and gives
// 1.00.
it.each([
  [5, '¥0.05', '0.005'],
  [500, '¥5.00', '0.5'],
  [1, '¥0.01', '0.001'],
  [0, '¥0.00', '0'],
  [-0.4, '¥0.00', '0'],
  [3000, '¥30.00', '3'],
  [10500, '¥105.00', '10.5'],
  [-500, '¥-5.00', '-0.5'],
  [100.5, '¥1.00', '0.101'],
])('%j in floating point: as fen %s, as thousandths %s', (value, price, amount) => {
  expect([NumAmountUtils.realPriceDisplaySymbol(value), NumAmountUtils.toAmountStr(value)]).toEqual([
    price,
    amount,
  ]);
});

// A value that merely rounds to a whole number keeps one zero, as 1.9999 gives 2.0, while 2 itself
// stays 2.
it.each([
  [2, '2'],
  [2.5, '2.5'],
  [2.12345, '2.123'],
  [1.9999, '2.0'],
  [-0.0001, '0.0'],
  [100, '100'],
])('%j with at most 3 decimals: %s', (value, text) => {
  expect(removeSurplusZero(value, 3)).toBe(text);
});

// Zeros before the decimal point must stay, so 100 remains 100.
it.each([
  ['100', '100'],
  ['100.00', '100'],
  ['1.050', '1.05'],
  ['-0.00', '0'],
  ['12.34', '12.34'],
])('%j without the zeros at its end: %s', (text, short) => {
  expect(removeTailingZero(text)).toBe(short);
});

it('reads numbers strictly, except that nothing counts as 0', () => {
  expect(['', null, ' 12.5 ', '-3'].map(safeParseDouble)).toEqual([0, 0, 12.5, -3]);
  // The error has to contain the rejected text. `Number` would accept 0x10 as 16.
  for (const text of ['abc', '1,5', '1.2.3', '0x10']) expect(() => safeParseDouble(text)).toThrow(text);
});
