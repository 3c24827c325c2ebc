import { parse, stringify } from 'lossless-json';
import { toInteger } from '../to_integer';

/** 16 digits, from which on the browser's parser may round. Written as `\d{16}`, the search takes ten times as long. */
const LONG = '\\d'.repeat(16);
const LONG_INTEGER = `-?${LONG}\\d*(?![\\d.eE])`;
/** Where it finds nothing, no number is long; what it finds may also stand in a text. */
const PERHAPS_LONG = new RegExp(`(?:^|[:[,\\s-])${LONG}`);
/**
 * Long integers after a key, a single one or a list. Inside a text nothing looks like that: there, each quotation
 * mark has a backslash before it.
 */
const LONG_VALUES = new RegExp(
  `\\w"\\s*:\\s*\\[?\\s*${LONG_INTEGER}(?:\\s*,\\s*${LONG_INTEGER})*`,
  'g',
);

/** Reads JSON without loss: an integer beyond 2^53 comes out as a `bigint`. Of duplicate keys the last one wins. */
export const readJson = (text: string): unknown => withLongIntegers(JSON.parse(text), text);

/**
 * What the browser's own parser made of this text, with the integers that it rounded put right. That parser is
 * many times quicker than any other. Its result has the numbers in the order of the text, so the long integers found
 * there go one by one into the places of the rounded ones. Unless all of them fit, the slow parser reads the text.
 */
export function withLongIntegers(parsed: unknown, text: string): unknown {
  if (!PERHAPS_LONG.test(text)) return parsed;
  const integers = longIntegers(text);
  let used = 0;
  let fit = true;

  const restore = (part: unknown): unknown => {
    if (typeof part === 'number') {
      if (Math.abs(part) <= Number.MAX_SAFE_INTEGER) return part;
      const integer = integers[used++];
      fit &&= Number(integer) === part;
      return integer;
    }
    // Lists by position: with their positions as keys, they take several times as long.
    if (Array.isArray(part)) for (let at = 0; at < part.length; at++) part[at] = restore(part[at]);
    else if (typeof part === 'object') {
      const fields = part as Record<string, unknown>;
      for (const key in fields) {
        fit &&= !comesFirst(key);
        fields[key] = restore(fields[key]);
      }
    }
    return part;
  };

  const restored = restore(parsed);
  return fit && used === integers.length ? restored : readSlowly(text);
}

function longIntegers(text: string): bigint[] {
  const digits = (text.match(LONG_VALUES) ?? []).join().match(/-?\d{16,}/g) ?? [];
  return digits.map(toInteger).filter((integer): integer is bigint => typeof integer === 'bigint');
}

/** Keys that could be positions of a list come before all others, and not in the order of the text. */
const comesFirst = (key: string) => key < ':' && /^\d{1,10}$/.test(key);

/** Writes JSON without loss. What is undefined becomes null: the host tells null from a missing key. */
export function writeJson(value: unknown): string {
  let long = false;
  const text = JSON.stringify(value, (_, part) => {
    if (typeof part !== 'bigint') return part === undefined ? null : part;
    long = true;
    return null;
  });
  return long ? (stringify(value, (_, part) => (part === undefined ? null : part)) as string) : text;
}

const readSlowly = (text: string) =>
  parse(text, null, {
    parseNumber: (digits) => (/^-?\d+$/.test(digits) ? toInteger(digits) : Number(digits)),
    onDuplicateKey: ({ newValue }) => newValue,
  });
