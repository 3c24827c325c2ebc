import Big from 'big.js';

/** Exact decimals, for numbers that people type. */
export type Decimal = Big;

/** The number that a text or a number stands for; null when a text is none, such as "" or a lone point. */
export function decimalOf(value: string | number): Decimal | null {
  try {
    return new Big(value);
  } catch {
    return null;
  }
}

/** For what counts as 0 while it is no number. */
export const decimalOrZero = (value: string | number): Decimal => decimalOf(value) ?? new Big(0);

/** Its shortest text: "2.5", "3"; never with an exponent. */
export const decimalText = (value: Decimal) => value.toFixed();

const roughly = (text: string) => (text ? Number(text) : Number.NaN);

/**
 * Above 0 when the first number is the greater one, below 0 when the second is, and NaN when a text is no number.
 * Rounding keeps the order of numbers: only two that round to the same need to be read exactly, which takes longer.
 */
export function compareDecimals(one: string, other: string): number {
  const difference = roughly(one) - roughly(other);
  if (difference !== 0 || one === other) return difference;
  const [exact, otherExact] = [decimalOf(one), decimalOf(other)];
  return exact && otherExact ? exact.cmp(otherExact) : Number.NaN;
}

/** A number's text, held between two bounds; an empty bound is none. The lower bound wins over a smaller upper one. */
export function clampDecimal(text: string, minValue: string, maxValue: string): string {
  if (compareDecimals(text, minValue) < 0) return minValue;
  if (compareDecimals(text, maxValue) > 0) return maxValue;
  return text;
}
