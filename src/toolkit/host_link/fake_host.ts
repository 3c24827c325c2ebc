import { onTestFinished } from 'vitest';
import { connectHost, type HostTransport, hostTransport } from './host';
import { HostError } from './host_error';

type Answer = unknown | ((args: unknown) => unknown);

/** Only for unit tests: connects a host that answers each call of the app with `call`, until the test ends. */
export function hostForTest(call: HostTransport['call']) {
  const before = hostTransport();
  onTestFinished(() => connectHost(before));
  const handlers = new Map<string, ((args: unknown) => unknown) | null>();
  const listeners = new Map<string, Set<(event: unknown) => void>>();

  connectHost({
    call,
    listen(channel, onEvent) {
      const all = listeners.get(channel) ?? new Set();
      listeners.set(channel, all.add(onEvent));
      return () => all.delete(onEvent);
    },
    handle: (channel, method, handler) => handlers.set(`${channel}/${method}`, handler),
  });

  return {
    emit(channel: string, event: unknown) {
      for (const listener of listeners.get(channel) ?? []) listener(event);
    },
    /** How many listen to an event channel. */
    listening: (channel: string) => listeners.get(channel)?.size ?? 0,
    callApp: (channel: string, method: string, args: unknown) => handlers.get(`${channel}/${method}`)?.(args),
  };
}

/**
 * Only for unit tests: a host that answers methods by name and keeps what it was asked, until the test ends.
 * A method without an answer is refused, but for the log's and the toast's; one that throws fails with that error.
 *
 *     const host = fakeHost({ isOfflineMode: true });
 *     expect(await RetailAccount.isOfflineMode()).toBe(true);
 *     expect(host.calls).toEqual([['retail_account_channel', 'isOfflineMode', null]]);
 */
export function fakeHost(given: Record<string, Answer> = {}) {
  const answers: Record<string, Answer> = { info: null, error: null, showToast: null, ...given };
  const calls: [channel: string, method: string, args: unknown][] = [];
  const host = hostForTest(async (channel, method, args) => {
    calls.push([channel, method, args]);
    if (!(method in answers)) throw new HostError('not_implemented', `${channel} has no ${method}.`);
    const answer = answers[method];
    return typeof answer === 'function' ? answer(args) : answer;
  });
  return { calls, answers, ...host };
}
