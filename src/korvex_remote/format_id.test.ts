import { expect, it } from 'vitest';
import { formatID } from './format_id';

it.each([
  ['123456789', '123 456 789'],
  ['12 34 5678', '12 345 678'],
  ['1234567/r', '1 234 567/r'],
  ['123', '123'],
  ['12a 45', '12a 45'],
  ['', ''],
])('writes the id "%s" as "%s"', (id, text) => expect(formatID(id)).toBe(text));
