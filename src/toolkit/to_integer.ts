/** The integer that these digits say, without losing one: beyond 2^53 it is a `bigint`. */
export const toInteger = (digits: string): number | bigint => {
  const value = Number(digits);
  return Number.isSafeInteger(value) ? value : BigInt(digits);
};
