import { parse, stringify } from 'lossless-json';
import { toInteger } from '../to_integer';

/** 16 digits, from which on the browser's parser may round. Written as `\d{16}`, the search takes ten times as long. */
const LONG = '\\d'.repeat(16);
const LONG_INTEGER = `-?${LONG}\\d*(?![\\d.eE])`;
/** Where it finds nothing, no number is long; what it finds may also stand in a text. */
const PERHAPS_LONG = new RegExp(`(?:^|[:[,\\s-])${LONG}`);
/**
 * The long integers after a key: one, or a list. Nothing in a text looks like that, as a quotation mark in it has a
 * backslash before it.
 */
const LONG_VALUES = new RegExp(`\\w"[\\s:[]{1,3}${LONG_INTEGER}(?:,\\s?${LONG_INTEGER})*`, 'g');

/** Reads JSON without loss: an integer beyond 2^53 comes out as a `bigint`. Of duplicate keys the last one wins. */
export const readJson = (text: string): unknown => withLongIntegers(JSON.parse(text), text);

/**
 * What the browser's own parser made of this text, with the integers that it rounded put right. That parser is many
 * times quicker than any other. It keeps the order of the text, so the long integers found there go one by one into
 * the places of the rounded numbers. Unless each fits, the slow parser reads the text. Only a key that one object has
 * twice could swap neighbouring integers unnoticed; no server sends that.
 */
export function withLongIntegers(parsed: unknown, text: string): unknown {
  if (!PERHAPS_LONG.test(text)) return parsed;
  const whole = [parsed];
  return restore(whole, longIntegers(text)) ? whole[0] : readSlowly(text);
}

function longIntegers(text: string): bigint[] {
  const digits = (text.match(LONG_VALUES) ?? []).join().match(/-?\d{16,}/g) ?? [];
  return digits.map(toInteger).filter((integer): integer is bigint => typeof integer === 'bigint');
}

/** Whether these integers are the ones that were rounded in this list, all of them and in this order. */
function restore(whole: unknown[], integers: bigint[]): boolean {
  let used = 0;
  let fit = true;
  const next = (rounded: number) => {
    const integer = integers[used++];
    fit &&= Number(integer) === rounded;
    return integer;
  };
  // Lists by position: with their positions as keys, they take several times as long.
  const restoreList = (list: unknown[]) => {
    for (let at = 0; at < list.length; at++) {
      const part = list[at];
      if (isRounded(part)) list[at] = next(part);
      else if (typeof part === 'object') restoreIn(part);
    }
  };
  const restoreIn = (owner: object | null) => {
    if (Array.isArray(owner)) return restoreList(owner);
    const fields = owner as Record<string, unknown>;
    for (const key in fields) {
      fit &&= !comesFirst(key);
      const part = fields[key];
      if (isRounded(part)) fields[key] = next(part);
      else if (typeof part === 'object') restoreIn(part);
    }
  };
  restoreList(whole);
  return fit && used === integers.length;
}

const isRounded = (part: unknown): part is number =>
  typeof part === 'number' && Math.abs(part) > Number.MAX_SAFE_INTEGER;

/** Keys that could be positions in a list come before all others, not in the order of the text. */
const comesFirst = (key: string) => key < ':' && /^\d{1,10}$/.test(key);

/** Begins the texts that stand for long integers while the browser writes. */
const MARK = '\u0001';

/** Writes JSON without loss. What is undefined becomes null: the host tells null from a missing key. */
export function writeJson(value: unknown): string {
  let long = 0;
  const text = JSON.stringify(value, (_, part) => {
    if (typeof part !== 'bigint') return part === undefined ? null : part;
    long++;
    return MARK + part;
  });
  if (long === 0) return text;
  const hasOthers = text.match(/\\u0001/g)?.length !== long;
  return hasOthers ? writeSlowly(value) : text.replace(/"\\u0001(-?\d+)"/g, '$1');
}

/** The browser's own writer knows no long integers; any other takes many times as long. */
const writeSlowly = (value: unknown) =>
  stringify(value, (_, part) => (part === undefined ? null : part)) as string;

const readSlowly = (text: string) =>
  parse(text, null, {
    parseNumber: (digits) => (/^-?\d+$/.test(digits) ? toInteger(digits) : Number(digits)),
    onDuplicateKey: ({ newValue }) => newValue,
  });
