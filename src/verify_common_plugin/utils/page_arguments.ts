import { readJson } from '@/toolkit/host_link';
import { type Id, type ModelType, parseInteger } from '@/toolkit/model';

/** An argument that comes as a text or as a number. */
export const textArgument = (value: unknown): string | null =>
  value === null || value === undefined ? null : String(value);

/** An id that comes as a number or as a text; null when it is none. */
export const idArgument = (value: unknown): Id | null => parseInteger(textArgument(value));

/** A store to verify for; the host's -1 is none. */
export function storeArgument(value: unknown): Id | null {
  const store = idArgument(value);
  return store === -1 ? null : store;
}

/** What a page was handed under one of these keys, as a map or as its JSON text; null when it can't be read. */
export function readHandedOver<T>(type: ModelType<T>, args: Record<string, unknown>): T | null {
  const handed = args.data ?? args.coupon ?? args.couponInfo;
  try {
    return type.fromJson(typeof handed === 'string' ? readJson(handed) : handed) as T;
  } catch {
    return null;
  }
}
