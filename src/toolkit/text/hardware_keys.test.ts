/*
 * Presses keys at made-up times and checks which of them `KeyBursts` passes on. The timers are
 * fake, so a burst ends by the time given to `press` or when `vi.runAllTimers` runs.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { KeyBursts } from './hardware_keys';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it.each([
  ['a scan', '6901234567892⏎', 8, []],
  ['a scan of a short code', '123⏎', 8, []],
  ['a quick clerk', '120', 45, ['1', '2', '0']],
  ['a quick clerk who confirms', '12⏎', 45, ['1', '2', 'Enter']],
  ['a clerk, reported late by a busy page', '1234567890', 80, [...'1234567890']],
])('hears %s', (_, typed, gap, expected) => {
  const keys: string[] = [];
  const bursts = new KeyBursts((key) => keys.push(key));
  [...typed].forEach((key, index) => void bursts.press(key === '⏎' ? 'Enter' : key, 1000 + index * gap));
  vi.runAllTimers();
  expect(keys).toEqual(expected);
});

it('hears no Enter that a gun types a little after its code, but that of the clerk', () => {
  const keys: string[] = [];
  const bursts = new KeyBursts((key) => keys.push(key));
  [...'6901234567892'].forEach((key, index) => void bursts.press(key, 1000 + index * 8));
  // The last digit comes at 1096. An Enter at 1170 is 74 ms late: too late for the burst, but
  // early enough to be dropped as the scan's. The next one is heard.
  for (const at of [1170, 2000]) {
    vi.runAllTimers();
    bursts.press('Enter', at);
  }
  vi.runAllTimers();
  expect(keys).toEqual(['Enter']);
});
