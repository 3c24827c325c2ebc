/*
 * Runs tables of texts through the formatter and checks both outcomes: an accepted text comes back
 * unchanged, and a refused one gives back the value from before.
 */
import { expect, it } from 'vitest';
import { caretAt } from '@/toolkit/text';
import { DecimalTextInputFormatter } from './decimal_text_input_formatter';

it.each([
  [
    2,
    ['', '0', '007', '.', '12.', '.5', '12.34', '99999999999999999999'],
    ['12.345', '-1', '+1', '1,5', '1.2.3'],
  ],
  [2, [], ['1e5', '1 ', ' 1', '１２', '12\n', '12.3４']],
  [0, ['', '12'], ['12.', '.', '1.5']],
  [-1, ['12'], ['1.5']],
])('with %i decimals accepts %j and refuses %j', (decimalRange, accepted, refused) => {
  const formatter = new DecimalTextInputFormatter(decimalRange);
  const before = { text: '7', selection: caretAt(0) };
  const after = (text: string) => formatter.formatEditUpdate(before, { text, selection: caretAt(0) });
  for (const text of accepted) expect(after(text).text).toBe(text);
  // `toBe` asks for the very object passed as the old value, so the caret is kept along with the
  // text.
  for (const text of refused) expect(after(text)).toBe(before);
});
