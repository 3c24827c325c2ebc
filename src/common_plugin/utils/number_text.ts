import { type Decimal, decimalOf } from '@/toolkit/decimal';

/** A number with exactly that many decimals. What rounds to zero has no sign. */
export function fixedText(value: number, fractionDigits: number): string {
  const text = value.toFixed(fractionDigits);
  return Number(text) === 0 ? text.replace('-', '') : text;
}

/** "12.50" as "12.5", "12.00" as "12", and any zero with a point as "0". A text without a point stays as it is. */
export function removeTailingZero(text: string): string {
  if (!text.includes('.')) return text;
  return safeParseDouble(text) === 0 ? '0' : text.replace(/\.?0+$/, '');
}

/**
 * A number with at most that many decimals, without zeros at the end. What only rounding makes whole says so:
 * 2 is "2", but 1.9999 is "2.0".
 */
export function removeSurplusZero(value: number, fractionDigits: number): string {
  if (Number.isInteger(value)) return String(value);
  return shortDecimal(Number(value.toFixed(fractionDigits)));
}

/** A number with its decimals, at least one: 5 is "5.0". */
export const shortDecimal = (value: number) => (Number.isInteger(value) ? `${value}.0` : String(value));

/** The exact number that a text stands for, to calculate with. Any other text is an error. */
export function exactNumber(text: string): Decimal {
  const value = decimalOf(text.trim());
  if (!value) throw new TypeError(`"${text}" is not a number, so nothing can be calculated with it.`);
  return value;
}

/** The number that a text stands for; an empty or absent one counts as 0. Any other text is an error. */
export const safeParseDouble = (text: string | null): number => (text ? exactNumber(text).toNumber() : 0);
