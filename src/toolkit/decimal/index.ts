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

/** A number's text, held between two bounds; an empty bound is none. The lower bound wins over a smaller upper one. */
export function clampDecimal(text: string, minValue: string, maxValue: string): string {
  const value = decimalOf(text);
  const min = decimalOf(minValue);
  const max = decimalOf(maxValue);
  if (value && min?.gt(value)) return minValue;
  if (value && max?.lt(value)) return maxValue;
  return text;
}
