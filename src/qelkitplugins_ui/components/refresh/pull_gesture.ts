import type { PullFrame } from './pull_frame';

interface Point {
  clientX: number;
  clientY: number;
}

export interface Pulls {
  /** Whether the list gives way beyond its end. */
  canPassEnd(): boolean;
  onPull(offset: number): void;
  onRelease(): void;
  /** A turn of the wheel, or a key, that goes on where the list ends. */
  onPush(): void;
}

/** What a tap may move, in pixels: a pull begins only after it, else the list would jump. */
const slop = 8;

/** A finger or the mouse that pulls the list beyond one of its ends. */
export class PullGesture {
  private _from: Point | null = null;
  /** Stays true until the next touch, for the click that a mouse sends after it. */
  isPull = false;

  constructor(
    private readonly _frame: PullFrame,
    private readonly _pulls: Pulls,
    /** Whether only movements beyond a tap's are reported. */
    private readonly _isSifted: boolean,
  ) {}

  /** Without a point the touch is none of ours. */
  start(point: Point | null) {
    this.end();
    this._from = point;
    this.isPull = false;
  }

  /** Whether the movement is a pull. What isn't one on the first move never becomes one. */
  move(point: Point): boolean {
    if (!this._from) return false;
    const down = point.clientY - this._from.clientY;
    const across = point.clientX - this._from.clientX;
    if (this.isPull) return this._pull(point, down);
    if (!this._isSifted && Math.hypot(down, across) < slop) return false;
    this.isPull = Math.abs(down) > Math.abs(across) && this._isBeyond(down);
    if (this.isPull) return this._pull(point, Math.sign(down) * Math.max(0, Math.abs(down) - slop));
    this._from = null;
    return false;
  }

  end() {
    const wasHeld = this._from !== null && this.isPull;
    this._from = null;
    if (wasHeld) this._pulls.onRelease();
  }

  private _pull(point: Point, distance: number) {
    this._from = point;
    this._frame.pullBy(distance, this._pulls.canPassEnd());
    this._pulls.onPull(this._frame.offset);
    return true;
  }

  private _isBeyond(down: number) {
    const { isAtTop, isAtEnd, offset } = this._frame;
    return offset !== 0 || (down > 0 ? isAtTop : isAtEnd && this._pulls.canPassEnd());
  }
}
