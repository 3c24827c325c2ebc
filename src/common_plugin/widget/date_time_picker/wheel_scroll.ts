export const ROW_HEIGHT = 36;

/** How often a wheel without an end repeats its numbers: a fling goes round twice before it stops. */
const ROUNDS = 5;
const REST_AFTER = 120;
/** What a mouse wheel scrolls by one notch, in pixels. */
const NOTCH = 100;

export interface WheelNumbers {
  first: number;
  last: number;
  /** Begins again after its last number. */
  loops: boolean;
  value: number;
  /** What it can be turned to without a finger. */
  lowest: number;
  highest: number;
  /** Called for each number that passes the middle. */
  onTurn: (value: number) => void;
  /** Called when it has come to a stop. */
  onRest: () => void;
}

export const roundsOf = ({ loops }: Pick<WheelNumbers, 'loops'>) => (loops ? ROUNDS : 1);

/** Ties the scrolling of a wheel to its value: a finger turns the value, and a new value turns the wheel. */
export class WheelScroll {
  private _row = 0;
  private _isTurned = false;
  private _isHeld = false;
  /** It rolls to its value by itself: the numbers that pass mean nothing. */
  private _isRolling = false;
  private _notches = 0;
  private _rest?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly _area: HTMLElement,
    private readonly _wheel: { readonly current: WheelNumbers },
  ) {
    this._jump();
    _area.addEventListener('scroll', this._onScroll, { passive: true });
    _area.addEventListener('touchstart', this._onTouch, { passive: true });
    _area.addEventListener('touchend', this._onRelease);
    _area.addEventListener('touchcancel', this._onRelease);
    // Not passive, as React's own listener is: the browser would turn three numbers a notch.
    _area.addEventListener('wheel', this._onMouseWheel, { passive: false });
  }

  dispose() {
    clearTimeout(this._rest);
  }

  /** Rolls to the value, unless somebody is turning the wheel. */
  follow() {
    const row = this._rowOfValue();
    if (this._isTurned || this._isHeld || row === this._row) return;
    this._isRolling = true;
    this._area.scrollTo({ top: row * ROW_HEIGHT, behavior: 'smooth' });
  }

  turnBy(steps: number) {
    const { first, loops, value, lowest, highest, onTurn } = this._wheel.current;
    const to = value + steps;
    const next = loops ? first + this._inRound(to - first) : Math.min(highest, Math.max(lowest, to));
    if (next !== value) onTurn(next);
  }

  private readonly _onScroll = () => {
    this._restSoon();
    const row = Math.round(this._area.scrollTop / ROW_HEIGHT);
    if (row === this._row) return;
    this._row = row;
    if (this._isRolling) return;
    this._isTurned = true;
    const { first, onTurn } = this._wheel.current;
    onTurn(first + this._inRound(row));
  };

  private readonly _onTouch = () => {
    this._isHeld = true;
    this._isRolling = false;
  };

  private readonly _onRelease = () => {
    this._isHeld = false;
    this._restSoon();
  };

  private readonly _onMouseWheel = (event: WheelEvent) => {
    event.preventDefault();
    this._notches += event.deltaY / NOTCH;
    const steps = Math.trunc(this._notches);
    this._notches -= steps;
    this.turnBy(steps);
  };

  private _restSoon() {
    clearTimeout(this._rest);
    this._rest = setTimeout(() => {
      if (this._isHeld || this._isOnItsWay()) return;
      this._isTurned = false;
      this._isRolling = false;
      if (this._wheel.current.loops) this._jump();
      this._wheel.current.onRest();
    }, REST_AFTER);
  }

  /** A busy tablet can leave a moving wheel without scroll events for longer than the pause at its end. */
  private _isOnItsWay() {
    const isBetweenRows = Math.abs(this._area.scrollTop - this._row * ROW_HEIGHT) > 1;
    return isBetweenRows || (this._isRolling && this._row !== this._rowOfValue());
  }

  /** Stands on the value at once; a wheel without an end in its middle round, where nobody sees the difference. */
  private _jump() {
    const { first, value } = this._wheel.current;
    this._row = Math.floor(roundsOf(this._wheel.current) / 2) * this._length + value - first;
    this._area.scrollTop = this._row * ROW_HEIGHT;
  }

  private get _length() {
    const { first, last } = this._wheel.current;
    return last - first + 1;
  }

  private _inRound = (row: number) => (row + this._length) % this._length;

  /** The nearest row with the value. */
  private _rowOfValue() {
    const { first, value, loops } = this._wheel.current;
    if (!loops) return value - first;
    const ahead = this._inRound(value - first - this._inRound(this._row));
    return this._row + (ahead > this._length / 2 ? ahead - this._length : ahead);
  }
}
