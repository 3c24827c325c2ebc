/*
 * Checks that repeated prints of one paper are held back by elapsed time, not by the system clock.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { OncePrinter } from './once_printer';

it('takes a second tap within three seconds for the first, also while the clock is set back', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] });
  onTestFinished(() => void vi.useRealTimers());
  const printer = new OncePrinter();
  const send = vi.fn(async () => {});
  const sent: number[] = [];
  // The taps fall at 0, 2500, 3000 and 5999 ms; the third is no longer within the limit.
  for (const later of [0, 2500, 500, 2999]) {
    vi.advanceTimersByTime(later);
    vi.setSystemTime(Date.now() - 60_000);
    await printer.print('E1', send);
    sent.push(send.mock.calls.length);
  }
  expect(sent).toEqual([1, 1, 2, 2]);
});
