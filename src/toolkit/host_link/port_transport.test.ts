/*
 * Joins a `PortTransport` to a `PortLink` by a `MessageChannel`, so that messages pass through the
 * JSON writer and reader as they would between app and host. `host` plays the host's side: it
 * answers calls by a given function and collects the signals, which need no answer. The port
 * delivers asynchronously but keeps the order, and several tests rely on that.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { HostError } from './host_error';
import { notImplemented, PortLink, type PortMessage } from './port_link';
import { PortTransport } from './port_transport';

/**
 * Doubles of this size are 1024 apart, so it comes back equal only if no step makes a number of
 * it.
 */
const long = 9007199254740993123n;
const ports: MessagePort[] = [];

/** The host's end of a port, with the other end given to the app. */
function host(app: PortTransport, answer: (method: string, args: unknown) => unknown = () => null) {
  const { port1, port2 } = new MessageChannel();
  ports.push(port1, port2);
  const signals: PortMessage[] = [];
  const link = new PortLink(port1, {
    answer: (_, method, args) => answer(method, args),
    signal: (message) => void signals.push(message),
  });
  app.attach(port2);
  return { link, signals };
}

afterEach(() => {
  vi.useRealTimers();
  for (const port of ports.splice(0)) port.close();
});

describe('the port between app and host', () => {
  it('answers each call once: a reply, an error with its details, or not implemented', async () => {
    const app = new PortTransport();
    host(app, (method, args) => {
      if (method === 'echo') return args;
      if (method === 'nothing') return undefined;
      if (method === 'refuse') throw new HostError('busy', '请稍后再试', { wait: 5 });
      throw notImplemented('shop', method);
    });
    // `writeJson` keeps the key of what is undefined, so it arrives as null.
    expect(await app.call('shop', 'echo', { id: long, absent: undefined })).toEqual({
      id: long,
      absent: null,
    });
    expect(await app.call('shop', 'nothing', null)).toBeNull();
    await expect(app.call('shop', 'refuse', null)).rejects.toMatchObject({
      code: 'busy',
      message: '请稍后再试',
      details: { wait: 5 },
    });
    // For a missing method only the id comes back; the calling link builds the message from the
    // channel and method it kept.
    await expect(app.call('shop', 'other', null)).rejects.toMatchObject({
      code: 'not_implemented',
      message: expect.stringContaining('shop/other'),
    });
  });

  it('takes calls up in order, those made before the host came first, and lets a slow one hold up nobody', async () => {
    const app = new PortTransport();
    const taken: string[] = [];
    const settled: string[] = [];
    const call = (name: string) => app.call('shop', name, null).then(() => settled.push(name));
    const early = [call('slow'), call('a')];
    let finish = () => {};
    host(app, (method) => {
      taken.push(method);
      return method === 'slow' ? new Promise<void>((resolve) => (finish = resolve)) : null;
    });
    // This would never resolve if calls waited for the one before: `slow` is still open here.
    await Promise.all([early[1], call('b')]);
    finish();
    await early[0];
    expect(taken).toEqual(['slow', 'a', 'b']);
    expect(settled).toEqual(['a', 'b', 'slow']);
  });

  it('listens once for all listeners of a channel, also on the port of a host that started again', async () => {
    const app = new PortTransport();
    const events: unknown[] = [];
    const stop = app.listen('gun', (event) => events.push(['first', event]));
    const stopSecond = app.listen('gun', (event) => events.push(['second', event]));
    // The next `attach` closes the link to this first host and sends `listen` again for each kept
    // channel; `signals` belongs to the second host alone.
    host(app);
    const { link, signals } = host(app);
    link.post({ type: 'event', channel: 'gun', value: '690' });
    await vi.waitFor(() =>
      expect(events).toEqual([
        ['first', '690'],
        ['second', '690'],
      ]),
    );
    stop();
    // The second `stop` finds its entry gone and does nothing; `cancel` goes out only with the
    // last listener.
    stop();
    stopSecond();
    // A round trip: once its reply is here, the `cancel` posted before it has reached the host.
    await app.call('any', 'any', null);
    expect(signals).toEqual([
      { type: 'listen', channel: 'gun' },
      { type: 'cancel', channel: 'gun' },
    ]);
  });

  it('takes up calls of the host', async () => {
    const app = new PortTransport();
    app.handle('page_container', 'back', () => false);
    app.handle('page_container', 'back', () => true);
    const { link } = host(app);
    expect(await link.call('page_container', 'back', null)).toBe(true);
    await expect(link.call('page_container', 'jump', null)).rejects.toMatchObject({
      code: 'not_implemented',
    });
  });

  it('fails calls when no host comes, when it leaves, and when it falls silent', async () => {
    const alone = new PortTransport(10);
    await expect(alone.call('shop', 'any', null)).rejects.toMatchObject({ code: 'no_host' });

    const app = new PortTransport();
    const { link } = host(app, () => new Promise(() => {}));
    const open = app.call('shop', 'any', null);
    link.close();
    await expect(open).rejects.toMatchObject({ code: 'host_gone' });
    // The transport still holds the link that `bye` has closed, so this call fails at once instead
    // of waiting for a host.
    await expect(app.call('shop', 'any', null)).rejects.toMatchObject({ code: 'host_gone' });

    vi.useFakeTimers();
    const { port1, port2 } = new MessageChannel();
    ports.push(port1, port2);
    app.attach(port2);
    const unheard = expect(app.call('shop', 'any', null)).rejects.toMatchObject({ code: 'host_gone' });
    // Nobody reads `port1`: pings go out after 5, 10 and 15 seconds, and the check at 20 gives up.
    await vi.advanceTimersByTimeAsync(21_000);
    await unheard;
  });
});
