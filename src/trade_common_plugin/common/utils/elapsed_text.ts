/**
 * Splits a duration into units from largest to smallest, since each step hands only its remainder
 * to the next.
 */
const UNITS: readonly (readonly [seconds: number, name: string])[] = [
  [86_400, '天'],
  [3600, '小时'],
  [60, '分'],
  [1, '秒'],
];

/** Milliseconds as "1小时5秒": what is 0 is left out. */
export function formatTimeSubtraction(milliseconds: number): string {
  // Part seconds are dropped: 999 ms gives an empty text.
  let left = Math.trunc(milliseconds / 1000);
  let text = '';
  for (const [seconds, name] of UNITS) {
    const count = Math.trunc(left / seconds);
    left %= seconds;
    if (count > 0) text += count + name;
  }
  return text;
}
