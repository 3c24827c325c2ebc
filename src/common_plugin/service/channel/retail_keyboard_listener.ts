import { eventChannel, listenToHost } from '@/toolkit/host_link';
import { keepGoing } from '@/toolkit/keep_going';
import { any, record } from '@/toolkit/model';

/** The soft keyboard as the host shows it. */
export interface KeyboardInfo {
  readonly isShow: boolean;
  /** In CSS pixels. */
  readonly height: number;
}

type KeyboardCallback = (keyboard: KeyboardInfo) => void;

const events = eventChannel('retail_keyboard_listener_channel', record(any).required);

/** The host sends device pixels, as a number or a text. */
function toInfo({ is_show, height }: Record<string, unknown>): KeyboardInfo {
  const pixels = Number.parseFloat(String(height));
  return {
    isShow: is_show === 1 || is_show === true,
    height: (Number.isFinite(pixels) ? pixels : 0) / (globalThis.devicePixelRatio || 1),
  };
}

class KeyboardListener {
  private readonly _callbacks = new Set<KeyboardCallback>();
  private _cancel: (() => void) | undefined;

  /** Tells of every change of the soft keyboard until the returned function is called. */
  setKeyboardListener(callback: KeyboardCallback): () => void {
    this._cancel ??= listenToHost(events, this._onData);
    this._callbacks.add(callback);
    return () => this._leave(callback);
  }

  private _leave(callback: KeyboardCallback) {
    this._callbacks.delete(callback);
    if (this._callbacks.size > 0) return;
    this._cancel?.();
    this._cancel = undefined;
  }

  private readonly _onData = (event: Record<string, unknown>) => {
    const keyboard = toInfo(event);
    for (const callback of [...this._callbacks]) keepGoing(() => callback(keyboard));
  };
}

export const RetailKeyboardListener = new KeyboardListener();
