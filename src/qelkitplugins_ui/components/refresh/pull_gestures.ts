import type { PullFrame } from './pull_frame';

interface Point {
  clientX: number;
  clientY: number;
}

interface Pulls {
  /** Whether the list gives way beyond its end. */
  canPassEnd(): boolean;
  onPull(offset: number): void;
  onRelease(): void;
}

/** How far the mouse moves before it pulls, in pixels. */
const mouseSlop = 6;

/**
 * Follows a finger or the mouse that pulls the list beyond one of its ends. All other scrolling is the browser's:
 * a touch is taken on its first move or never.
 */
class PullGesture {
  private _from: Point | null = null;
  private _start = 0;
  isPulling = false;

  constructor(
    private readonly _frame: PullFrame,
    private readonly _pulls: Pulls,
  ) {}

  start(point: Point) {
    this._from = point;
    this.isPulling = false;
  }

  /** Whether the movement is a pull. */
  move(point: Point, slop = 0): boolean {
    if (!this._from) return false;
    if (!this.isPulling && !this._takes(point, slop)) return false;
    this._frame.moveTo(this._start - (point.clientY - this._from.clientY), this._pulls.canPassEnd());
    this._pulls.onPull(this._frame.offset);
    return true;
  }

  end() {
    this._from = null;
    if (!this.isPulling) return;
    this.isPulling = false;
    this._pulls.onRelease();
  }

  private _takes(point: Point, slop: number) {
    const from = this._from as Point;
    const down = point.clientY - from.clientY;
    const across = point.clientX - from.clientX;
    if (Math.hypot(down, across) <= slop) return false;
    const { isAtTop, isAtEnd, offset } = this._frame;
    const isBeyond = offset !== 0 || (down > 0 ? isAtTop : isAtEnd && this._pulls.canPassEnd());
    this.isPulling = Math.abs(down) > Math.abs(across) && isBeyond;
    // From here on, else the list would jump by what the finger has moved already.
    this._from = this.isPulling ? point : null;
    this._start = this._frame.position;
    return this.isPulling;
  }
}

export function listenForPulls(frame: PullFrame, pulls: Pulls) {
  const stopTouches = listenForTouches(frame.scroller, frame, new PullGesture(frame, pulls));
  const stopMouse = listenForMouse(frame.scroller, new PullGesture(frame, pulls));
  return () => {
    stopTouches();
    stopMouse();
  };
}

function listenForTouches(scroller: HTMLElement, frame: PullFrame, gesture: PullGesture) {
  const start = (event: TouchEvent) => {
    if (event.touches.length === 1) gesture.start(event.touches[0] as Touch);
  };
  const move = (event: TouchEvent) => {
    if (event.defaultPrevented || !event.cancelable) return;
    if (gesture.move(event.touches[0] as Touch)) event.preventDefault();
  };
  const end = () => gesture.end();
  // While this listens the browser asks it before it scrolls. In the middle of the list there is nothing to ask.
  const listen = () => {
    if (frame.isAtTop || frame.isAtEnd) scroller.addEventListener('touchmove', move, { passive: false });
    else scroller.removeEventListener('touchmove', move);
  };
  listen();
  scroller.addEventListener('scroll', listen, { passive: true });
  scroller.addEventListener('touchstart', start, { passive: true });
  scroller.addEventListener('touchend', end);
  scroller.addEventListener('touchcancel', end);
  return () => {
    scroller.removeEventListener('touchmove', move);
    scroller.removeEventListener('scroll', listen);
    scroller.removeEventListener('touchstart', start);
    scroller.removeEventListener('touchend', end);
    scroller.removeEventListener('touchcancel', end);
  };
}

function listenForMouse(scroller: HTMLElement, gesture: PullGesture) {
  const start = (event: PointerEvent) => {
    const isText = (event.target as Element).closest('input, textarea, [contenteditable]');
    if (event.pointerType === 'mouse' && event.button === 0 && !isText) gesture.start(event);
  };
  const move = (event: PointerEvent) => {
    if (event.pointerType !== 'mouse' || !gesture.move(event, mouseSlop)) return;
    if (!scroller.hasPointerCapture(event.pointerId)) scroller.setPointerCapture(event.pointerId);
  };
  const end = (event: PointerEvent) => {
    if (event.pointerType === 'mouse') gesture.end();
  };
  scroller.addEventListener('pointerdown', start);
  scroller.addEventListener('pointermove', move);
  scroller.addEventListener('pointerup', end);
  scroller.addEventListener('pointercancel', end);
  return () => {
    scroller.removeEventListener('pointerdown', start);
    scroller.removeEventListener('pointermove', move);
    scroller.removeEventListener('pointerup', end);
    scroller.removeEventListener('pointercancel', end);
  };
}
