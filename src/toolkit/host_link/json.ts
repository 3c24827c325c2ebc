import { parse, stringify } from 'lossless-json';

/** An integer that the browser's parser could round: 16 digits and more. */
const LONG = /(^\s*|[:[,]\s*)(-?\d{16,})(?=\s*(?:[,}\]]|$))/g;
const MARK = '\u0000';

/**
 * Reads JSON without loss: an integer beyond 2^53 comes out as a `bigint`. Of duplicate keys the last one wins.
 *
 * The browser's own parser does the work, several times quicker than any other: long integers are turned into
 * marked texts before it and back into numbers after it. A long integer inside a text breaks the JSON when it is
 * marked, and then the slow parser reads all of it.
 */
export function readJson(text: string): unknown {
  let marked = false;
  const safe = text.replace(LONG, (_, before, digits) => {
    marked = true;
    return `${before}"\\u0000${digits}"`;
  });
  if (!marked) return JSON.parse(text);
  if (text.includes('\\u0000')) return readSlowly(text);
  try {
    return restore(JSON.parse(safe));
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

const toInteger = (digits: string) => {
  const value = Number(digits);
  return Number.isSafeInteger(value) ? value : BigInt(digits);
};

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
