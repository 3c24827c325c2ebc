import type { Layer } from './layer';

/**
 * A request of the host to open a page. The host shows our web view until it is answered, so the answer waits
 * for everything that was opened on top of that page, also when the page itself has closed before.
 */
export class HostOpening {
  readonly answer: Promise<unknown>;
  private _first: Layer | null = null;
  private _open = 0;
  private _result: unknown = null;
  private _settle!: (result: unknown) => void;

  constructor() {
    this.answer = new Promise((resolve) => {
      this._settle = resolve;
    });
  }

  enter(page: Layer) {
    this._open++;
    this._first ??= page;
    void page.closed.then((result) => {
      if (page === this._first) this._result = result ?? null;
      if (--this._open === 0) this._settle(this._result);
    });
  }

  /** Whether the host hears this page's result. */
  isAnsweredBy(page: Layer) {
    return page === this._first;
  }

  /** The page that takes another's place also answers in its place. */
  replace(page: Layer, by: Layer) {
    if (page === this._first) this._first = by;
  }
}
