import { keepGoing } from '../keep_going';
import type { HostTransport } from './host';
import { noHost } from './host_error';
import { notImplemented, PortLink, type PortMessage, type PortOwner } from './port_link';

const HOST_COMES_WITHIN = 10_000;

/** The app's end of the link: it keeps what was asked for until the host hands over its port. */
export class PortTransport implements HostTransport, PortOwner {
  private readonly _handlers = new Map<string, (args: unknown) => unknown>();
  private readonly _listeners = new Map<string, Set<(event: unknown) => void>>();
  private _link: PortLink | null = null;
  /** What was called before the host came: each is told of the link, or of null when no host comes. */
  private _early: Array<(link: PortLink | null) => void> | null = [];

  constructor(patience = HOST_COMES_WITHIN) {
    setTimeout(() => this._releaseEarly(), patience);
  }

  /** Takes the port of the host. A newer port replaces the one before it: the host has started again. */
  attach(port: MessagePort) {
    this._link?.close();
    this._link = new PortLink(port, this);
    for (const channel of this._listeners.keys()) this._link.post({ type: 'listen', channel });
    this._releaseEarly();
  }

  call(channel: string, method: string, args: unknown): Promise<unknown> {
    if (this._link) return this._link.call(channel, method, args);
    return new Promise((resolve, reject) => {
      const send = (link: PortLink | null) =>
        link ? resolve(link.call(channel, method, args)) : reject(noHost());
      if (this._early) this._early.push(send);
      else send(null);
    });
  }

  listen(channel: string, onEvent: (event: unknown) => void) {
    const listeners = this._listeners.get(channel) ?? new Set();
    this._listeners.set(channel, listeners);
    // An entry of its own, so that the same function can listen twice and stop once.
    const listener = (event: unknown) => onEvent(event);
    listeners.add(listener);
    if (listeners.size === 1) this._link?.post({ type: 'listen', channel });
    return () => {
      if (!listeners.delete(listener) || listeners.size > 0) return;
      this._listeners.delete(channel);
      this._link?.post({ type: 'cancel', channel });
    };
  }

  handle(channel: string, method: string, handler: ((args: unknown) => unknown) | null) {
    if (handler) this._handlers.set(`${channel}/${method}`, handler);
    else this._handlers.delete(`${channel}/${method}`);
  }

  answer(channel: string, method: string, args: unknown) {
    const handler = this._handlers.get(`${channel}/${method}`);
    if (!handler) throw notImplemented(channel, method);
    return handler(args);
  }

  private _releaseEarly() {
    const early = this._early ?? [];
    this._early = null;
    for (const send of early) send(this._link);
  }

  signal(message: PortMessage) {
    if (message.type !== 'event') return;
    for (const listener of [...(this._listeners.get(message.channel) ?? [])]) {
      keepGoing(() => listener(message.value ?? null));
    }
  }
}

/**
 * Waits for the port that the host hands over once the page has loaded. Messages of the Android host have no
 * origin, those of web pages always have one: of these only the counter around us is heard.
 */
export function waitForHost(): HostTransport {
  const transport = new PortTransport();
  addEventListener('message', ({ data, origin, source, ports }) => {
    const fromHost = origin === '' ? source === null : origin === location.origin && source === parent;
    if (fromHost && data === 'host-port' && ports[0]) transport.attach(ports[0]);
  });
  return transport;
}
