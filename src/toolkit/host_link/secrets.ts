import { readJson } from './json';

/** What nobody may read in a log or a measurement, whoever sends it. */
const SECRET =
  /secret|password|token|session|client_?id|print_?key|printer_?key|card_?no|card_?code|inputstr/i;

/**
 * A copy of a call's arguments or reply for people to read: secrets masked, JSON inside of texts opened.
 * `also` names further keys whose texts are secrets in this place.
 */
export function withoutSecrets(value: unknown, also?: RegExp): unknown {
  if (Array.isArray(value)) return value.map((part) => withoutSecrets(part, also));
  if (typeof value === 'string') {
    const inner = jsonIn(value);
    return inner ? withoutSecrets(inner, also) : value;
  }
  if (typeof value !== 'object' || value === null) return value;
  const masked = Object.entries(value).map(([key, part]) => {
    const secret = part !== null && part !== '' && (SECRET.test(key) || also?.test(key));
    return [key, secret ? '***' : withoutSecrets(part, also)];
  });
  return Object.fromEntries(masked);
}

function jsonIn(text: string): object | null {
  if (!/^\s*[[{]/.test(text)) return null;
  try {
    return readJson(text) as object;
  } catch {
    return null;
  }
}
