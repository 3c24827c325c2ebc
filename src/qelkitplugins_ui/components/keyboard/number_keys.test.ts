/*
 * Runs whole key sequences through the keypad's two text functions and compares the text they end
 * with. Each row folds its keys over a starting text, `0` unless `before` gives another, with `<`
 * standing for the delete key.
 */
import { expect, it } from 'vitest';
import { deleteLastDigit, pressNumberKey } from './number_keys';

it.each([
  { keys: '.5', becomes: '0.5' },
  { keys: '07', becomes: '7' },
  { keys: '00', becomes: '0' },
  { keys: '1.2345', becomes: '1.234' },
  { keys: '1.2.3', becomes: '1.23' },
  { keys: '1.5', precisionBits: 0, becomes: '15' },
  { keys: '999', maxValue: '100', becomes: '100' },
  { keys: '.', minValue: '1', becomes: '1' },
  { keys: '12345678901234567.5', maxValue: '', becomes: '12345678901234567.5' },
  { keys: '5<', becomes: '0' },
  { keys: '5<', becomes: '', allowEmpty: true },
  { keys: '<.5', becomes: '0.5', allowEmpty: true },
  { keys: '<1.<', becomes: '1' },
  { before: '-2', keys: '95', becomes: '95' },
  { before: '-2.5', keys: '.5', becomes: '0.5' },
  { before: '-12', keys: '<', becomes: '0' },
  { before: '-12', keys: '<', becomes: '', allowEmpty: true },
])('$keys gives $becomes', ({ before = '0', keys, becomes, allowEmpty, ...limits }) => {
  // A row's own limits replace these, so `maxValue: ''` lifts the upper bound.
  const bounds = { minValue: '0', maxValue: '9999999', precisionBits: 3, ...limits };
  // A null means that the key did nothing, so the text stays: in `1.2.3` the second point is
  // dropped and the 3 lands after `1.2`.
  const press = (text: string, key: string) =>
    key === '<' ? deleteLastDigit(text, allowEmpty) : (pressNumberKey(text, key, bounds) ?? text);
  expect([...keys].reduce(press, before)).toBe(becomes);
});
