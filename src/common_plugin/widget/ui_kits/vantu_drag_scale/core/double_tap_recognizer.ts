import { distance, type Point } from './point';

/** A finger that moves further does not tap. */
const TAP_SLOP = 18;
const DOUBLE_TAP_SLOP = 100;
const DOUBLE_TAP_TIME = 300;

/** Tells the second of two taps that come soon after each other, at about the same place. */
export class DoubleTapRecognizer {
  private readonly _taps = new Map<number, Point>();
  private _first: { at: Point; until: number } | null = null;

  down(pointer: number, at: Point, time: number) {
    if (this._first && time > this._first.until) this._first = null;
    if (this._first && distance(this._first.at, at) > DOUBLE_TAP_SLOP) return;
    this._taps.set(pointer, at);
  }

  move(pointer: number, at: Point) {
    const from = this._taps.get(pointer);
    if (from && distance(from, at) > TAP_SLOP) this.cancel(pointer);
  }

  /** Whether this was the second tap. */
  up(pointer: number, time: number): boolean {
    const at = this._taps.get(pointer);
    if (!at) return false;
    const isSecond = this._first !== null;
    this._first = isSecond ? null : { at, until: time + DOUBLE_TAP_TIME };
    // Fingers that came down together make one tap.
    this._taps.clear();
    return isSecond;
  }

  cancel(pointer: number) {
    if (this._taps.delete(pointer) && this._taps.size === 0) this._first = null;
  }
}
