import type { ListKey, ListWindow } from './list_window';

/** Where a long list is scrolled to. A page keeps it in its state, so that its effects can bring a row into view. */
export class ListPosition {
  private _window: ListWindow | null = null;
  private _asked: (() => void) | null = null;

  /** Brings a row into view, wherever it stands in the list. */
  show(key: ListKey) {
    this._asked = () => this._window?.show(key);
    if (!this._window) return;
    this._asked();
    this._asked = null;
  }

  /** Before rows come by themselves, as by a scan: those that they move take no tap until the clerk has seen where they lie. */
  restWhatMoves() {
    this._window?.restWhatMoves();
  }

  /** Called by the list. What was asked for before it stood there is done now. */
  enter(window: ListWindow) {
    this._window = window;
    this._asked?.();
    this._asked = null;
    return () => {
      if (this._window === window) this._window = null;
    };
  }
}
