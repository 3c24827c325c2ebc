import type { ReactNode } from 'preact/compat';
import { KeyFinder } from '../key_finder';
import { listen } from '../listen';
import type { ListPosition } from './list_position';
import { RowHeights } from './row_heights';
import { RowPlaces } from './row_places';
import { scrollerOf, viewOf } from './scroller';

/** How often the view may be filled in a row. Sound lists seldom need more than 16. */
const MOST_FILLINGS = 50;

export type ListKey = string | number | bigint;

/** What a long list draws: the `rows` of a component of the page store, or `rowsOf` an array. */
export interface ListRows {
  readonly count: number;
  keyAt(index: number): ListKey;
  draw(index: number): ReactNode;
}

interface Place {
  key: ListKey;
  index: number;
}

/**
 * Which rows of a long list are drawn: those in view, some on either side, and the one that has the focus.
 * They stand in the normal flow between two spacers, so the browser itself keeps the view still when rows above it
 * turn out higher than expected, or come and go.
 */
export class ListWindow {
  start = 0;
  end = 0;
  /** The row with the focus. It stays, however far away: taking it out would lose what is being typed. */
  private _focused: Place | null = null;
  /** A row that is in view: where it goes, the window follows. */
  private _anchor: Place | null = null;
  /** The last row that was drawn. When it has gone too, this is another list. */
  private _last: Place | null = null;
  private _isAtTop = true;
  /** None of the rows that were in view is left. */
  private _isOther = false;
  private _wanted: ListKey | null = null;
  /** Where the rows lay before those came that may move them. */
  private _before: RowPlaces | null = null;
  /** How much of the view is there for the rows. */
  private _room = window.innerHeight;
  /** How often it has been filled since all of it was there. */
  private _fillings = 0;
  private _element: HTMLElement | null = null;
  private _scroller = document.documentElement;
  private readonly _heights: RowHeights;
  private _keys: KeyFinder<ListKey>;

  constructor(
    private _rows: ListRows,
    estimatedHeight: number,
    private readonly _redraw: (now: boolean) => void,
  ) {
    this._heights = new RowHeights(estimatedHeight);
    this._keys = finderOf(_rows);
  }

  get drawn(): number[] {
    const drawn = Array.from({ length: this.end - this.start }, (_, at) => this.start + at);
    const focused = this._focused?.index;
    if (focused === undefined || this.isInFlow(focused)) return drawn;
    return focused < this.start ? [focused, ...drawn] : [...drawn, focused];
  }

  isInFlow(index: number) {
    return index >= this.start && index < this.end;
  }

  offsetOf(index: number) {
    return this._heights.offsetOf(index);
  }

  /** Before each drawing: the list may have changed. */
  follow(rows: ListRows) {
    this._rows = rows;
    this._keys = finderOf(rows);
    // At the top there is no view to keep still, and no need to look for old rows among thousands of new ones.
    const anchor = this._find(this._anchor, this._isAtTop);
    const last = this._find(this._last, this._isAtTop);
    const above = movedBy(this._anchor, anchor) ?? movedBy(this._last, last);
    this._isOther ||= this._anchor !== null && above === null;
    if (!this._isAtTop && anchor?.index !== this._anchor?.index) this._letBrowserChoose();
    this._anchor = anchor ?? last;
    this._last = last;
    this._focused = this._find(this._focused);
    this._heights.resize(rows.count, above ?? 0);
    // At the top it shows what is new there.
    if (above && !this._isAtTop) this._draw(this.start + above, this.end + above);
    // Another list: only as many rows at once as fill the view.
    if (this._isOther) this._draw(this.start, this.start + 1);
    const wanted = this._wanted === null ? -1 : this._indexOf(this._wanted);
    if (wanted >= 0 && !this.isInFlow(wanted)) {
      const inView = this._heights.indexAt(this._heights.offsetOf(wanted) - this._room);
      // Right behind the others it leaves them as they are: one may be under the finger.
      this._draw(wanted === this.end ? Math.max(this.start, inView) : wanted, wanted + 1);
    }
    const fill = Math.ceil(this._room / this._heights.estimate);
    this._draw(this.start, Math.max(this.end, this.start + Math.max(1, fill)));
  }

  /**
   * While rows above change, the browser keeps one element still, chosen at the last scroll. If that one has gone, it may
   * hold on to what scrolls along as the list grows, to its end and page after page. A scroll by one pixel and back makes
   * it choose again.
   */
  private _letBrowserChoose() {
    const { scrollTop } = this._scroller;
    this._scroller.scrollTop = scrollTop - 1;
    this._scroller.scrollTop = scrollTop;
  }

  private _draw(start: number, end: number) {
    this.end = Math.min(this._rows.count, end);
    this.start = Math.max(0, Math.min(start, this.end - 1));
  }

  attach(element: HTMLElement, position?: ListPosition) {
    const scroller = scrollerOf(element);
    // By these a user shows that the list need not hold on to the row that it was to show.
    const letGo = () => {
      this._wanted = null;
    };
    const followFocus = () => this._followFocus();
    // It also answers before the first frame, which must not wait for more than is in view.
    const resized = new ResizeObserver(() => void this._look(0, true));
    this._element = element;
    this._scroller = scroller;
    resized.observe(scroller);
    const leave = [
      listen(scroller === document.documentElement ? document : scroller, {
        scroll: () => void this._look(1, true),
      }),
      listen(scroller, { pointerdown: letGo, touchmove: letGo, wheel: letGo, keydown: letGo }),
      listen(element, { focusin: followFocus, focusout: followFocus }),
      () => resized.disconnect(),
      position?.enter(this),
    ];
    return () => {
      for (const stop of leave) stop?.();
    };
  }

  /** After each drawing: brings the wanted row into view, and draws what is still missing there. */
  settle() {
    if (this._isOther) this._letBrowserChoose();
    this._isOther = false;
    if (this._wanted !== null) {
      const row = this._rowElements().get(this._indexOf(this._wanted));
      row?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    }
    // Rows that take up more room than they measure can call each other up in turn, without end, and no page would
    // answer any more. `drawAhead` goes on once the browser is idle.
    this._fillings = this._fillings < MOST_FILLINGS && this._look(0, false) ? this._fillings + 1 : 0;
    if (this._fillings > 0) return;
    this._before?.restMoved(this._rowsByKey());
    this._before = null;
  }

  /** Draws some rows on either side of the view, for the next scroll. What is in view need not wait for them. */
  drawAhead() {
    const isDone = !this._look(0.5, true);
    // Not before: rows drawn above the wanted one can be higher than expected, and push it away again.
    if (isDone && this._wanted !== null && this.isInFlow(this._indexOf(this._wanted))) this._wanted = null;
  }

  show(key: ListKey) {
    this._wanted = key;
    this._redraw(false);
  }

  restWhatMoves() {
    this._before = new RowPlaces(this._rowsByKey());
    // Where nothing else is drawn again, what the clerk moves later on would rest.
    this._redraw(false);
  }

  /**
   * Draws again when rows are missing in the view, or in so many views above and below it. `now` is for events, after
   * which the browser would else show a gap for a frame.
   */
  private _look(ahead: number, now: boolean): boolean {
    const rows = this._rowElements();
    const first = rows.get(this.start);
    if (!first) return false;
    const isFirst = this._measure(rows);
    const view = viewOf(this._scroller);
    if (view.height === 0) return false;
    const top = this._heights.offsetOf(this.start) + view.top - first.getBoundingClientRect().top;
    const bottom = top + view.height;
    this._room = bottom - Math.max(0, top);
    this._remember(top);
    const margin = ahead * view.height;
    const isFilled =
      this.start <= this._heights.indexAt(top - margin / 2) &&
      this.end > this._heights.indexAt(bottom + margin / 2);
    if (isFilled) {
      // The list is as long as it will stay from its first frame on.
      if (isFirst) this._redraw(now);
      return false;
    }
    this._draw(this._heights.indexAt(top - margin), this._heights.indexAt(bottom + margin) + 1);
    this._redraw(now);
    return true;
  }

  private _rowElements() {
    const rows = [...(this._element?.children ?? [])];
    return new Map(rows.map((row) => [Number(row.getAttribute('aria-posinset')) - 1, row]));
  }

  /** A row that has gone may be drawn still. */
  private _rowsByKey() {
    return new Map([...this._rowElements()].map(([index, row]) => [this._placeAt(index)?.key, row]));
  }

  private _measure(rows: Map<number, Element>) {
    const heights = [...rows].map(([index, row]) => [index, row.getBoundingClientRect().height] as const);
    return this._heights.measure(new Map(heights.filter(([, height]) => height > 0)));
  }

  private _remember(top: number) {
    this._anchor = this._placeAt(Math.min(Math.max(this._heights.indexAt(top), this.start), this.end - 1));
    this._last = this._placeAt(this.end - 1);
    this._isAtTop = this._scroller.scrollTop === 0;
  }

  private _followFocus() {
    const focused = [...this._rowElements()].find(([, row]) => row.contains(document.activeElement));
    this._focused = focused ? this._placeAt(focused[0]) : null;
  }

  /** Null for a row that is still drawn, but has gone from the list. */
  private _placeAt(index: number): Place | null {
    return index < this._rows.count ? { index, key: this._rows.keyAt(index) } : null;
  }

  private _indexOf(key: ListKey, lastIndex = 0) {
    return this._keys.find(key, lastIndex);
  }

  private _find(place: Place | null, onlyNearby = false): Place | null {
    if (!place) return null;
    const { key } = place;
    const index = onlyNearby ? this._keys.findNearby(key, place.index) : this._indexOf(key, place.index);
    return index < 0 ? null : { key, index };
  }
}

const movedBy = (before: Place | null, now: Place | null) => before && now && now.index - before.index;

const finderOf = (rows: ListRows) => new KeyFinder(rows.count, (index) => rows.keyAt(index));
