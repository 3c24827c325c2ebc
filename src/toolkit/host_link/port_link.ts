import { HostError } from './host_error';
import { withLongIntegers, writeJson } from './json';

/** What goes through the port, each as one JSON text. `docs/host_protocol.md` describes it for the host's side. */
export type PortMessage =
  | { type: 'call'; id: number; channel: string; method: string; args: unknown }
  | { type: 'reply'; id: number; value: unknown }
  | { type: 'error'; id: number; code: string; message: string; details: unknown }
  | { type: 'missing'; id: number }
  | { type: 'listen' | 'cancel'; channel: string }
  | { type: 'event'; channel: string; value: unknown }
  | { type: 'ping' | 'pong' | 'bye' };

/** What the owner of a link does with what the other side sends. */
export interface PortOwner {
  /** Returns or promises the reply; throws `notImplemented` for a method it doesn't have. */
  answer(channel: string, method: string, args: unknown): unknown;
  /** Takes what needs no answer. */
  signal(message: PortMessage): void;
}

const NOT_IMPLEMENTED = 'not_implemented';
const CHECK_EVERY = 5000;
const CHECKS_WITHOUT_ANSWER = 3;

export const notImplemented = (channel: string, method: string) =>
  new HostError(NOT_IMPLEMENTED, `当前版本的应用不支持此操作，请升级后再试（${channel}/${method}）`);

const gone = () =>
  new HostError('host_gone', '与主程序的连接已断开，操作可能没有完成。请重新打开页面，确认结果后再操作');

interface Waiting {
  channel: string;
  method: string;
  resolve(value: unknown): void;
  reject(error: HostError): void;
}

/** One end of the port between the app and its host; both ends are alike. */
export class PortLink {
  private readonly _waiting = new Map<number, Waiting>();
  private _lastId = 0;
  private _closed = false;
  private _checks = 0;
  private _timer: ReturnType<typeof setInterval> | undefined;

  constructor(
    private readonly _port: MessagePort,
    private readonly _owner: PortOwner,
  ) {
    _port.onmessage = (event) => this._take(readMessage(event.data));
    _port.addEventListener('close', () => this._end());
  }

  call(channel: string, method: string, args: unknown): Promise<unknown> {
    if (this._closed) return Promise.reject(gone());
    return new Promise((resolve, reject) => {
      const id = ++this._lastId;
      // First the message: what cannot be written as JSON fails here, and leaves nothing waiting.
      this.post({ type: 'call', id, channel, method, args });
      this._waiting.set(id, { channel, method, resolve, reject });
      this._timer ??= setInterval(() => this._check(), CHECK_EVERY);
    });
  }

  post(message: PortMessage) {
    if (!this._closed) this._port.postMessage(writeJson(message));
  }

  /** Tells the other side that nobody answers any more, and fails what waits here. */
  close() {
    this.post({ type: 'bye' });
    this._end();
    this._port.close();
  }

  private _take(message: PortMessage) {
    this._checks = 0;
    if (message.type === 'call') void this._answer(message);
    else if (message.type === 'reply') this._settle(message.id)?.resolve(message.value ?? null);
    else if (message.type === 'error')
      this._settle(message.id)?.reject(new HostError(message.code, message.message, message.details ?? null));
    else if (message.type === 'missing') {
      const call = this._settle(message.id);
      call?.reject(notImplemented(call.channel, call.method));
    } else if (message.type === 'ping') this.post({ type: 'pong' });
    else if (message.type === 'bye') this._end();
    else this._owner.signal(message);
  }

  private async _answer({ id, channel, method, args }: PortMessage & { type: 'call' }) {
    try {
      this.post({ type: 'reply', id, value: await this._owner.answer(channel, method, args ?? null) });
    } catch (error) {
      const { code, message, details } = HostError.of(error);
      if (code === NOT_IMPLEMENTED) this.post({ type: 'missing', id });
      else this.post({ type: 'error', id, code, message, details });
    }
  }

  private _settle(id: number) {
    const call = this._waiting.get(id);
    this._waiting.delete(id);
    if (this._waiting.size === 0) this._rest();
    return call;
  }

  /**
   * A slow reply is no reason to give up, a host that doesn't even answer a ping is. Checks are counted, not
   * timed: while the app sleeps in the background neither side runs.
   */
  private _check() {
    if (this._checks++ < CHECKS_WITHOUT_ANSWER) this.post({ type: 'ping' });
    else this._failAll();
  }

  private _end() {
    this._closed = true;
    this._failAll();
  }

  private _failAll() {
    const waiting = [...this._waiting.values()];
    this._waiting.clear();
    this._rest();
    for (const call of waiting) call.reject(gone());
  }

  private _rest() {
    clearInterval(this._timer);
    this._timer = undefined;
    this._checks = 0;
  }
}

/** A text holds its digits as they are; only other values may have long integers to look after. */
function readMessage(text: string): PortMessage {
  const message = JSON.parse(text);
  return typeof message.value === 'string' ? message : (withLongIntegers(message, text) as PortMessage);
}
