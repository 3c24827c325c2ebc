import { readJson } from '@/toolkit/host_link';
import { isObject } from '@/toolkit/model';

export type Fields = Record<string, unknown>;

/** All lines of orders in what crosses the network. Some requests have them as a text. */
export function linesIn(message: unknown): Fields[] {
  if (typeof message === 'string' && /^[[{]/.test(message)) return linesIn(readJson(message));
  if (Array.isArray(message)) return message.flatMap(linesIn);
  if (!isObject(message)) return [];
  return message.sku_id || message.skuId ? [message] : Object.values(message).flatMap(linesIn);
}
