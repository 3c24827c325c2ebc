import { readJson } from '@/toolkit/host_link';

/** Keys whose values nobody may read over a clerk's shoulder. */
const SECRET =
  /secret|password|token|session|client_?id|print_?key|printer_?key|card_?no|card_?code|inputstr/i;

/** A copy for the eye: secrets masked, JSON inside of texts opened. */
export function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutSecrets);
  if (typeof value === 'string') {
    const inner = jsonIn(value);
    return inner ? withoutSecrets(inner) : value;
  }
  if (typeof value !== 'object' || value === null) return value;
  const masked = Object.entries(value).map(([key, part]) => {
    const secret = SECRET.test(key) && part !== null && part !== '';
    return [key, secret ? '••••••' : withoutSecrets(part)];
  });
  return Object.fromEntries(masked);
}

function jsonIn(text: string): object | null {
  if (!/^[[{]/.test(text)) return null;
  try {
    return readJson(text) as object;
  } catch {
    return null;
  }
}
