import { clampDecimal } from '@/toolkit/decimal';

export interface NumberLimits {
  /** Decimal texts; an empty one is no bound. */
  minValue: string;
  maxValue: string;
  /** The greatest number of digits after the point. */
  precisionBits: number;
}

/** What a number's text becomes by the delete key. */
export const deleteLastDigit = (text: string) => text.slice(0, -1) || '0';

/** What a number's text becomes by a digit or the point; null when the key does nothing at all. */
export function pressNumberKey(text: string, key: string, limits: NumberLimits): string | null {
  if (key === '.' && (text.includes('.') || limits.precisionBits <= 0)) return null;
  return clampDecimal(appendKey(text, key, limits.precisionBits), limits.minValue, limits.maxValue);
}

function appendKey(text: string, key: string, precisionBits: number) {
  const point = text.indexOf('.');
  if (point >= 0) return text.length - point > precisionBits ? text : text + key;
  return text.startsWith('0') && key !== '.' ? key : text + key;
}
