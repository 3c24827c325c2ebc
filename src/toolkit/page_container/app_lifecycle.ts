import { Listeners } from '../listeners';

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
  private readonly _listeners = new Listeners<[state: AppState]>();

  constructor() {
    globalThis.document?.addEventListener('visibilitychange', () => {
      if (!this._toldByHost) this._change(visibility());
    });
  }

  get state() {
    return this._state;
  }

  /** Calls the listener at each change, until the returned function is called. */
  readonly subscribe = this._listeners.add;

  /** The host's own signal. */
  tell(state: AppState) {
    this._toldByHost = true;
    this._change(state);
  }

  private _change(state: AppState) {
    if (state === this._state) return;
    this._state = state;
    this._listeners.tell(state);
  }
}

export const appLifecycle = new AppLifecycle();
