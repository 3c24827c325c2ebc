/*
 * Checks on a fake clock how often `askUntilDone` asks, when it pauses and what ends it. `task`
 * hands out its answers in order and then undefined, which counts as still running.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ServiceError } from '@/qel_net_plugin';
import { askUntilDone } from './ask_until_done';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const task = (...answers: (string | null | undefined)[]) => vi.fn(async () => answers.shift());

// Asked at 0, 100 and 200 ms. The null of the third time is an answer, so the fourth is left over.
it('asks until there is an answer, and pauses only in between', async () => {
  const ask = task(undefined, undefined, null, 'never asked for');
  const done = askUntilDone(ask, { times: 3, pause: 100 });
  await vi.advanceTimersByTimeAsync(99);
  expect(ask).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(101);
  expect(await done).toBeNull();
  expect(ask).toHaveBeenCalledTimes(3);
});

it('gives up after the last time, and at once when asking fails', async () => {
  const ask = task();
  await expect(askUntilDone(ask, { times: 15 })).rejects.toThrow('异步任务查询超时，请重试');
  expect(ask).toHaveBeenCalledTimes(15);
  const refused = vi.fn(() => Promise.reject(new ServiceError({ message: '没有权限', code: 403 })));
  await expect(askUntilDone(refused)).rejects.toMatchObject({ message: '没有权限', code: 403 });
  expect(refused).toHaveBeenCalledTimes(1);
});

it('gives up when its time is over, also on a question without an answer', async () => {
  const ask = task();
  const limits = { pause: 1000, within: 10_000, giveUp: '处理超时' };
  // The expectation is attached before the clock moves, so the rejection finds a handler.
  const late = expect(askUntilDone(ask, limits)).rejects.toThrow('处理超时');
  await vi.advanceTimersByTimeAsync(10_000);
  await late;
  // Asked at 0, 1000 and so on to 9000 ms, ten times; the further 5000 ms show that the loop
  // itself has ended too.
  await vi.advanceTimersByTimeAsync(5000);
  expect(ask).toHaveBeenCalledTimes(10);

  const stuck = expect(askUntilDone(() => new Promise(() => {}), limits)).rejects.toThrow('处理超时');
  await vi.advanceTimersByTimeAsync(10_000);
  await stuck;
});
