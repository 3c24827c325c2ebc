import { pressNumberKey } from '@/qelkitplugins_ui';

/** The greatest stock that can be entered. */
export const FULL = '999999';

/** What a stock's text becomes by a key: a digit, "00" or the point. */
export function pressStockKey(text: string, key: string, precisionBits: number): string {
  const limits = { minValue: '0', maxValue: FULL, precisionBits };
  const press = (before: string, one: string) => pressNumberKey(before, one, limits) ?? before;
  if (key === '.' && !text) return text;
  if (key !== '00') return press(text, key);
  const decimals = text.split('.')[1];
  // Half of the key would be another number than the one that it says.
  if (decimals !== undefined && decimals.length + 2 > precisionBits) return text;
  return press(press(text, '0'), '0');
}
