import { parse, stringify } from 'lossless-json';
import { toInteger } from '../to_integer';

/** An integer that the browser's parser could round: 16 digits and more, as a value in a list or an object. */
const LONG = /([:[,]\s*)(-?\d{16,})(?=\s*[,}\]])/g;
const ONLY_LONG = /^\s*-?\d{16,}\s*$/;
const MARK_IN_JSON = '\\u0000';

/**
 * Reads JSON without loss: an integer beyond 2^53 comes out as a `bigint`. Of duplicate keys the last one wins.
 *
 * The browser's own parser does the work, several times quicker than any other: long integers are turned into
 * marked texts before it and back into numbers after it. A long integer inside a text breaks the JSON when it is
 * marked, and then the slow parser reads all of it.
 */
export function readJson(text: string): unknown {
  if (ONLY_LONG.test(text)) return toInteger(text.trim());
  const marked = text.replace(LONG, `$1"${MARK_IN_JSON}$2"`);
  if (marked === text) return JSON.parse(text);
  if (text.includes(MARK_IN_JSON)) return readSlowly(text);
  try {
    return restore(JSON.parse(marked));
  } catch {
    return readSlowly(text);
  }
}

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

/** Lists by position: with their positions as keys, they take several times as long. */
function restore(part: unknown): unknown {
  if (typeof part === 'string') return part.charCodeAt(0) === 0 ? toInteger(part.slice(1)) : part;
  if (Array.isArray(part)) for (let at = 0; at < part.length; at++) part[at] = restore(part[at]);
  else if (typeof part === 'object') {
    const fields = part as Record<string, unknown>;
    for (const key in fields) fields[key] = restore(fields[key]);
  }
  return part;
}

const readSlowly = (text: string) =>
  parse(text, null, {
    parseNumber: (digits) => (/^-?\d+$/.test(digits) ? toInteger(digits) : Number(digits)),
    onDuplicateKey: ({ newValue }) => newValue,
  });
