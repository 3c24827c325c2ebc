import { distance, type Point } from './point';

/** What the fingers must do before the picture follows, so that it stands still under a tap. */
const SPAN_SLOP = 18;
const PAN_SLOP = 36;

interface Fingers {
  /** The point in their middle. */
  focalPoint: Point;
  /** How far they are from it on average. */
  span: number;
}

interface ScaleHandlers {
  onStart(focalPoint: Point): void;
  /** `scale` is 1 with one finger. */
  onUpdate(focalPoint: Point, scale: number): void;
}

/** Follows one finger that moves, or several that also spread or close. */
export class ScaleRecognizer {
  private readonly _fingers = new Map<number, Point>();
  /** Where the fingers were when the last of them came down or went up. */
  private _from: Fingers = { focalPoint: { x: 0, y: 0 }, span: 0 };
  private _state: 'possible' | 'accepted' | 'started' = 'possible';

  constructor(private readonly _handlers: ScaleHandlers) {}

  get isActive() {
    return this._fingers.size > 0;
  }

  down(pointer: number, at: Point) {
    this._fingers.set(pointer, at);
    this._restart();
  }

  up(pointer: number) {
    if (!this._fingers.delete(pointer)) return;
    this._restart();
    if (this._fingers.size === 0) this._state = 'possible';
  }

  move(pointer: number, at: Point) {
    if (!this._fingers.has(pointer)) return;
    this._fingers.set(pointer, at);
    const now = this._now();
    if (this._state === 'possible' && !this._isFarFromStart(now)) return;
    if (this._state !== 'started') {
      this._state = 'started';
      this._handlers.onStart(now.focalPoint);
    }
    const isPinch = this._fingers.size > 1 && this._from.span > 0;
    this._handlers.onUpdate(now.focalPoint, isPinch ? now.span / this._from.span : 1);
  }

  /** With another finger the middle jumps: the next move takes hold of the picture anew. */
  private _restart() {
    this._from = this._now();
    if (this._state === 'started') this._state = 'accepted';
  }

  private _isFarFromStart({ focalPoint, span }: Fingers) {
    const { _from: from } = this;
    return Math.abs(span - from.span) > SPAN_SLOP || distance(focalPoint, from.focalPoint) > PAN_SLOP;
  }

  private _now(): Fingers {
    const points = [...this._fingers.values()];
    const mean = (of: (point: Point) => number) =>
      points.reduce((sum, point) => sum + of(point), 0) / (points.length || 1);
    const focalPoint = { x: mean(({ x }) => x), y: mean(({ y }) => y) };
    return { focalPoint, span: mean((point) => distance(point, focalPoint)) };
  }
}
