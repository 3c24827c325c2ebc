import { clampDecimal } from '@/toolkit/decimal';

export interface NumberLimits {
  /** Decimal texts; an empty one is no bound. */
  minValue: string;
  maxValue: string;
  /** The greatest number of digits after the point. */
  precisionBits: number;
}

/** What a key changes. No key types a negative number, such as a stock that was oversold: the first one replaces it. */
export const editedByKey = (text: string) => (text.startsWith('-') ? '' : text);

/** What a number's text becomes by the delete key: at the end 0, or nothing at all. */
export const deleteLastDigit = (text: string, allowEmpty?: boolean) =>
  editedByKey(text).slice(0, -1) || (allowEmpty ? '' : '0');

/** What a number's text becomes by a digit or the point; null when the key does nothing at all. */
export function pressNumberKey(before: string, key: string, limits: NumberLimits): string | null {
  const text = editedByKey(before);
  if (key === '.' && (text.includes('.') || limits.precisionBits <= 0)) return null;
  return clampDecimal(appendKey(text || '0', key, limits.precisionBits), limits.minValue, limits.maxValue);
}

function appendKey(text: string, key: string, precisionBits: number) {
  const point = text.indexOf('.');
  if (point >= 0) return text.length - point > precisionBits ? text : text + key;
  return text.startsWith('0') && key !== '.' ? key : text + key;
}
