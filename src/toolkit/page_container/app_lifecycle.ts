import { keepGoing } from '../keep_going';

export type AppState = 'resumed' | 'inactive';

const visibility = (): AppState =>
  globalThis.document?.visibilityState === 'hidden' ? 'inactive' : 'resumed';

/**
 * Whether the app is in use or in the background. The host says so; until it first does, the page's visibility
 * tells. The window's focus tells nothing: it also goes to the host's dialogs and keyboards.
 */
class AppLifecycle {
  private _state = visibility();
  private _toldByHost = false;
  private readonly _listeners = new Set<(state: AppState) => void>();

  constructor() {
    globalThis.document?.addEventListener('visibilitychange', () => {
      if (!this._toldByHost) this._change(visibility());
    });
  }

  get state() {
    return this._state;
  }

  /** Calls the listener at each change, until the returned function is called. */
  subscribe(listener: (state: AppState) => void): () => void {
    this._listeners.add(listener);
    return () => this._listeners.delete(listener);
  }

  /** The host's own signal. */
  tell(state: AppState) {
    this._toldByHost = true;
    this._change(state);
  }

  private _change(state: AppState) {
    if (state === this._state) return;
    this._state = state;
    for (const listener of [...this._listeners]) keepGoing(() => listener(state));
  }
}

export const appLifecycle = new AppLifecycle();
