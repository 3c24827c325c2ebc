import { parse, stringify } from 'lossless-json';
import { toInteger } from '../to_integer';

/** An integer that the browser's parser could round: 16 digits and more, as a value in a list or an object. */
const LONG = /[:[,]\s*-?\d{16,}(?=\s*[,}\]])/g;
const ONLY_LONG = /^\s*-?\d{16,}\s*$/;
const MARK = '\u0000';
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
  const marked = markLong(text);
  if (marked === text) return JSON.parse(text);
  if (text.includes(MARK_IN_JSON)) return readSlowly(text);
  try {
    return restore(JSON.parse(marked));
  } catch {
    return readSlowly(text);
  }
}

/** Puts the text together from pieces, which takes half the time of `replace` on a large reply. */
function markLong(text: string) {
  let marked = '';
  let from = 0;
  for (const found of text.matchAll(LONG)) {
    const end = found.index + found[0].length;
    const start = end - found[0].slice(1).trim().length;
    marked += `${text.slice(from, start)}"${MARK_IN_JSON}${text.slice(start, end)}"`;
    from = end;
  }
  return marked + text.slice(from);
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

function restore(value: unknown): unknown {
  if (typeof value === 'string') return value[0] === MARK ? toInteger(value.slice(1)) : value;
  if (typeof value !== 'object' || value === null) return value;
  const parts = value as Record<string, unknown>;
  for (const key in parts) {
    const part = parts[key];
    if (typeof part === 'object' ? part !== null : typeof part === 'string' && part[0] === MARK)
      parts[key] = restore(part);
  }
  return value;
}

const readSlowly = (text: string) =>
  parse(text, null, {
    parseNumber: (digits) => (/^-?\d+$/.test(digits) ? toInteger(digits) : Number(digits)),
    onDuplicateKey: ({ newValue }) => newValue,
  });
