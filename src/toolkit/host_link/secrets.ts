import { readJson } from './json';

/** Secrets in any place. All others are named by the channel or the service that sends them. */
const CREDENTIAL = /secret|password|token|session/i;
const declared = new Map<string, ReadonlySet<string>>();

/** "card_no", "cardNo" */
const plain = (field: string) => field.replace(/_/g, '').toLowerCase();

/**
 * Says which fields of a host channel or a server API nobody may read in a log or a measurement: what is money, or
 * lets others in. Each bridge and each service names its own, beside what it declares:
 *
 *     keepSecret('korvex.retail.prepay.card.detail/1.0.0', 'card_no', 'phone');
 */
export const keepSecret = (name: string, ...fields: string[]) =>
  void declared.set(name, new Set([...(declared.get(name) ?? []), ...fields.map(plain)]));

/**
 * A copy of what was sent on a channel for people to read: secrets masked, JSON inside of texts opened. `shown` says
 * what is left of all other texts.
 */
export function withoutSecrets(sent: unknown, channel = '', shown = (text: string) => text): unknown {
  const path = (sent as { path?: string } | null)?.path ?? '';
  const secret = [declared.get(channel), declared.get(path)];
  const isSecret = (key: string) => CREDENTIAL.test(key) || secret.some((fields) => fields?.has(plain(key)));

  function mask(value: unknown): unknown {
    if (Array.isArray(value)) return value.map(mask);
    if (typeof value === 'string') {
      const inner = jsonIn(value);
      return inner ? mask(inner) : shown(value);
    }
    if (typeof value !== 'object' || value === null) return value;
    const masked = Object.entries(value).map(([key, part]) => [
      key,
      part !== null && part !== '' && isSecret(key) ? '***' : mask(part),
    ]);
    return Object.fromEntries(masked);
  }
  return mask(sent);
}

function jsonIn(text: string): object | null {
  if (!/^\s*[[{]/.test(text)) return null;
  try {
    return readJson(text) as object;
  } catch {
    return null;
  }
}

/** A code, a card's or a caller's number as a log may show it: only its last four characters. */
export const lastFour = (text: string) => text.replace(/.(?=.{4})/gs, '*');

/**
 * A text that leaves the shop. Its long numbers may be those of phones and cards, though nobody has named them: of
 * each only the last four digits are left.
 */
export const withoutNumbers = (text: string) => text.replace(/\d{7,}/g, lastFour);
