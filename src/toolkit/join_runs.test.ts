/*
 * Leads `joinRuns` with a single subject and faked time through four runs: answered, failed, never
 * ending, and one after the minute.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { joinRuns } from './join_runs';

it('starts nothing while a run is open, but after its end, its failure and a minute without an answer', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const answers = [
    Promise.resolve('打印成功'),
    Promise.reject(new Error('网络')),
    new Promise(() => {}),
    null,
  ];
  // The current call is already counted, so the first one gets `answers[0]`.
  const send = vi.fn(async () => answers[send.mock.calls.length - 1]);
  const sendOnce = joinRuns(() => '', send);
  expect(await Promise.all([sendOnce(), sendOnce()])).toEqual(['打印成功', '打印成功']);
  await expect(Promise.all([sendOnce(), sendOnce()])).rejects.toThrow('网络');
  void sendOnce();
  await vi.advanceTimersByTimeAsync(59_000);
  void sendOnce();
  expect(send).toHaveBeenCalledTimes(3);
  // Completes the 60 seconds, after which the open run is forgotten though it never settled.
  await vi.advanceTimersByTimeAsync(1000);
  expect(await sendOnce()).toBe(null);
});
