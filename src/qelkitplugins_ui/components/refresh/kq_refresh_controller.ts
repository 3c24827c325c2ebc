import type { RefreshViewState } from './refresh_view_state';

/**
 * How a page reaches its list. It alone ends what the page was asked to do: every call of `onRefreshCallback` needs
 * a `finishRefresh`, every call of `onLoadCallback` a `finishLoad`, also after a failure.
 */
export class KQRefreshController {
  private _view: RefreshViewState | null = null;

  /** Reloads the list, as after a search. While a task runs it is remembered, and follows. */
  callRefresh() {
    this._view?.callRefresh();
  }

  finishRefresh({ success }: { success?: boolean } = {}) {
    this._view?.dispatch({ type: 'finish', end: 'header', success });
  }

  /**
   * `noMore`: nothing is left to load, until the next refresh. False: there is more, and a list that loads by itself
   * goes on. Where nobody says so, its end must first leave sight.
   */
  finishLoad({ success, noMore }: { success?: boolean; noMore?: boolean } = {}) {
    this._view?.dispatch({ type: 'finish', end: 'footer', success, noMore });
  }

  /** Takes the header away. What runs goes on, and still needs its `finishRefresh`. */
  resetRefreshState() {
    this._view?.dispatch({ type: 'reset', end: 'header' });
  }

  /** Takes the footer away, and lets the list load more again. */
  resetLoadState() {
    this._view?.dispatch({ type: 'reset', end: 'footer' });
  }

  /** Called by the list. */
  bind(view: RefreshViewState) {
    this._view = view;
    return () => {
      if (this._view === view) this._view = null;
    };
  }
}
