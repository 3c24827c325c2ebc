import { readJson, writeJson } from '@/toolkit/host_link';
import { isObject } from '@/toolkit/model';

/** Codes of gift cards and coupons, card numbers, and whatever opens a door. */
const SECRET = /codes?$|card_?no|password|secret|token|^clientId$|^inputStr$/i;

const isSecret = (name: string, channel: string) =>
  SECRET.test(name) || (name === 'key' && channel === 'retail_printer_setting_channel');

/** The arguments of a host call as text, without what nobody else may read: also inside of JSON texts. */
export const argumentsText = (channel: string, args: unknown) => writeJson(masked(args ?? null, channel));

function masked(value: unknown, channel: string): unknown {
  if (typeof value === 'string') return /^\s*[[{]/.test(value) ? maskedJson(value, channel) : value;
  if (Array.isArray(value)) return value.map((part) => masked(part, channel));
  if (!isObject(value)) return value;
  const parts = Object.entries(value).map(([name, part]) => [
    name,
    part && isSecret(name, channel) ? '***' : masked(part, channel),
  ]);
  return Object.fromEntries(parts);
}

function maskedJson(text: string, channel: string) {
  try {
    return writeJson(masked(readJson(text), channel));
  } catch {
    return text;
  }
}
