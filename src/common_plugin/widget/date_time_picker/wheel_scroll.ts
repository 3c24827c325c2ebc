import { clamp } from '@/toolkit/clamp';
import { listen } from '@/toolkit/listen';

export const ROW_HEIGHT = 36;

const REST_AFTER = 120;
/** What a mouse wheel scrolls by one notch, in pixels. */
const NOTCH = 100;

export interface WheelNumbers {
  first: number;
  last: number;
  /** Begins again after its last number. */
  loops: boolean;
  /** What the top and the bottom row count. Without an end they count on: 65 and -55 show 5 on a wheel of 60. */
  top: number;
  bottom: number;
  value: number;
  /** What it can be turned to without a finger. */
  lowest: number;
  highest: number;
  /** Called for each number that passes the middle. */
  onTurn: (value: number) => void;
  /** Called when it has come to a stop, with what the middle row counts. */
  onRest: (middle: number) => void;
}

/** The number that a row shows, from what it counts. */
export const numberAt = ({ first, last }: Pick<WheelNumbers, 'first' | 'last'>, count: number) => {
  const length = last - first + 1;
  return first + ((((count - first) % length) + length) % length);
};

/** Ties the scrolling of a wheel to its value: a finger turns the value, and a new value turns the wheel. */
export class WheelScroll {
  private _top: number;
  private _row = 0;
  private _isTurned = false;
  private _isHeld = false;
  /** It rolls to its value by itself: the numbers that pass mean nothing. */
  private _isRolling = false;
  private _notches = 0;
  private _rest?: ReturnType<typeof setTimeout>;
  private readonly _stopListening: (() => void)[];

  constructor(
    private readonly _area: HTMLElement,
    private readonly _wheel: { readonly current: WheelNumbers },
  ) {
    const { top, value } = _wheel.current;
    this._top = top;
    this._stand(value - top);
    const release = () => this._release();
    this._stopListening = [
      // Not as attributes: before each touch the browser would ask a busy page whether it may scroll.
      listen(_area, {
        scroll: () => this._scrolled(),
        touchstart: () => this._touch(),
        touchend: release,
        touchcancel: release,
      }),
      // Left to the browser, a mouse would turn three numbers a notch.
      listen(_area, { wheel: (event) => this._turnByMouse(event) }, { passive: false }),
    ];
  }

  dispose() {
    clearTimeout(this._rest);
    for (const stop of this._stopListening) stop();
  }

  /** Stays where it is among new rows, and rolls to the value unless somebody is turning the wheel. */
  follow() {
    const { top } = this._wheel.current;
    if (top !== this._top) this._stand(this._row + this._top - top);
    this._top = top;
    const row = this._rowOfValue();
    if (this._isTurned || this._isHeld || row === this._row) return;
    this._isRolling = true;
    this._area.scrollTo({ top: row * ROW_HEIGHT, behavior: 'smooth' });
  }

  turnBy(steps: number) {
    const { loops, value, lowest, highest, onTurn } = this._wheel.current;
    const to = value + steps;
    const next = loops ? numberAt(this._wheel.current, to) : clamp(to, lowest, highest);
    if (next !== value) onTurn(next);
  }

  private _scrolled() {
    this._restSoon();
    const row = Math.round(this._area.scrollTop / ROW_HEIGHT);
    if (row === this._row) return;
    this._row = row;
    if (this._isRolling) return;
    this._isTurned = true;
    this._wheel.current.onTurn(numberAt(this._wheel.current, this._top + row));
  }

  private _touch() {
    this._isHeld = true;
    this._isRolling = false;
  }

  private _release() {
    this._isHeld = false;
    this._restSoon();
  }

  private _turnByMouse(event: WheelEvent) {
    event.preventDefault();
    this._notches += event.deltaY / NOTCH;
    const steps = Math.trunc(this._notches);
    this._notches -= steps;
    this.turnBy(steps);
  }

  private _restSoon() {
    clearTimeout(this._rest);
    this._rest = setTimeout(() => {
      if (this._isHeld || this._isOnItsWay()) return;
      this._isTurned = false;
      this._isRolling = false;
      this._wheel.current.onRest(this._top + this._row);
    }, REST_AFTER);
  }

  private _stand(row: number) {
    this._row = row;
    this._area.scrollTop = row * ROW_HEIGHT;
  }

  /** A busy tablet can leave a moving wheel without scroll events for longer than the pause at its end. */
  private _isOnItsWay() {
    const isBetweenRows = Math.abs(this._area.scrollTop - this._row * ROW_HEIGHT) > 1;
    return isBetweenRows || (this._isRolling && this._row !== this._rowOfValue());
  }

  /** The nearest row with the value, or the last one on the way to it: there will be more when the wheel rests. */
  private _rowOfValue() {
    const { first, last, top, bottom, value, loops } = this._wheel.current;
    const length = last - first + 1;
    const rounds = loops ? Math.round((this._row + top - value) / length) : 0;
    return clamp(value - top + rounds * length, 0, bottom - top);
  }
}
