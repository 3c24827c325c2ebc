import { toInteger } from '../to_integer';
import { fail, type Id, type Rule, rule, type Where } from './rule';

const typed = <T>(name: string, is: (value: unknown) => boolean): Rule<T | null> =>
  rule<T>((value, where) => (is(value) ? (value as T) : fail(where, name, value)));

export const text = typed<string>('a text', (value) => typeof value === 'string');
export const bool = typed<boolean>('true or false', (value) => typeof value === 'boolean');

/** A JSON number. What is too long for one loses its last digits. */
export const number = rule<number>((value, where) => readNumber(value, where, 'a number'));

export const any = rule<unknown>((value) => value);

/** A JSON number taken as an integer: a fraction is cut off. For ids, which must keep all digits, there is `id`. */
export const int = rule<number>((value, where) => Math.trunc(readNumber(value, where, 'an integer')));

function readNumber(value: unknown, where: Where, expected: string): number {
  if (typeof value === 'number') return value;
  return typeof value === 'bigint' ? Number(value) : fail(where, expected, value);
}

/** An id, digit by digit. */
export const id = rule<Id>((value, where) =>
  typeof value === 'number' || typeof value === 'bigint' ? value : fail(where, 'an id', value),
);

/** The integer that a text holds, digit by digit, as where one side keeps ids as texts. Null for any other text. */
export function parseInteger(text: string | null): Id | null {
  return text && /^-?\d+$/.test(text) ? toInteger(text) : null;
}

/** An id that the server sends as a number here and as a text there. */
export const idOrText = rule<Id>((value, where) => {
  if (typeof value === 'number') return Math.trunc(value);
  if (typeof value === 'bigint') return value;
  return (typeof value === 'string' ? parseInteger(value) : null) ?? fail(where, 'an id', value);
});

/** A count that the server sends as a number here and as a text there, without its fraction. */
export const intOrText = rule<number>((value, where) => Number(idOrText.read(value, where)));

/** A flag of the server: true and 1 are a yes, and anything else is a no. Written as 1 or 0. */
export const toBool = rule<boolean>(
  (value) => value === true || value === 1,
  (value) => (value ? 1 : 0),
).or(false);

export const list = <T>(item: Rule<T>): Rule<T[] | null> =>
  rule<T[]>(
    (value, where) => (Array.isArray(value) ? readEntries(item, value, where) : fail(where, 'a list', value)),
    (values, options) => values.map((value) => item.write(value, options)),
  );

/** A list whose entries read as they stand is taken as it came: a long list holds thousands of short ones. */
function readEntries<T>(item: Rule<T>, values: readonly unknown[], list: Where): T[] {
  let read = values as T[];
  const place = new EntryPlace(list);
  for (; place.index < values.length; place.index++) {
    const value = values[place.index];
    const entry = item.read(value, place);
    if (entry === value) continue;
    if (read === values) read = values.slice() as T[];
    read[place.index] = entry;
  }
  return read;
}

/** Where reading has come to in a list. As a text for each entry, it would take longer than the reading. */
class EntryPlace {
  index = 0;
  constructor(private readonly _list: Where) {}

  toString() {
    return `${this._list}[${this.index}]`;
  }
}

/**
 * As `list`, for what is only shown or chosen from: an entry that cannot be read is left out, and reported once for the
 * list. Where none can be read, it fails: an empty list would say that there is nothing. An absent list is empty.
 */
export function shownList<T>(item: Rule<T>): Rule<T[]> {
  const whole = list(item);
  const read = (value: unknown, where: Where) => {
    const shown: T[] = [];
    const failures: unknown[] = [];
    for (const [index, entry] of list(any).required.read(value, where).entries()) {
      try {
        shown.push(item.read(entry, `${where}[${index}]`));
      } catch (failure) {
        failures.push(failure);
      }
    }
    if (failures.length && !shown.length) throw failures[0];
    if (failures.length) void Promise.reject(failures[0]);
    return shown;
  };
  return rule(read, (values, options) => whole.write(values, options)).or([]);
}

/** An object with any keys, whose values all follow one rule. */
export const record = <T>(entry: Rule<T>): Rule<Record<string, T> | null> =>
  rule<Record<string, T>>(
    (value, where) =>
      mapValues(isObject(value) ? value : fail(where, 'an object', value), (of, key) =>
        entry.read(of, `${where}.${key}`),
      ),
    (values, options) => mapValues(values, (value) => entry.write(value, options)),
  );

export const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const mapValues = <A, B>(values: Record<string, A>, change: (value: A, key: string) => B) =>
  Object.fromEntries(Object.entries(values).map(([key, value]) => [key, change(value, key)]));
