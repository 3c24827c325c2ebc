/*
 * Tries single edits on a formatter for digits and points: an insertion may leave no other sign,
 * while a deletion may keep those already there, as from "170cm" to "170c".
 */
import { expect, it } from 'vitest';
import { caretAt } from '@/toolkit/text';
import { OnlySignsFormatter } from './only_signs_formatter';

const edit = (text: string) => ({ text, selection: caretAt(0) });

it.each([
  ['17', '17.5', true],
  ['17', '17c', false],
  ['170cm', '170c', true],
  ['170cm', '', true],
  ['170cm', '170cmm', false],
])('after "%s", "%s" is taken: %s', (before, next, isTaken) => {
  const { text } = new OnlySignsFormatter(/[\d.]/).formatEditUpdate(edit(before), edit(next));
  expect(text).toBe(isTaken ? next : before);
});
