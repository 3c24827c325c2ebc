import { clamp } from '@/toolkit/clamp';
import type { Point } from './point';

/**
 * How far a picture is zoomed and where it stands. Everything is counted in parts of its frame, (0, 0) to (1, 1), so
 * that it still covers the frame when that changes its size.
 */
export class ZoomedContent {
  scale = 1;
  /** Where the picture's top left corner is drawn. */
  offset: Point = { x: 0, y: 0 };
  private _held: Point = { x: 0, y: 0 };
  private _heldScale = 1;

  /** Takes hold of the point of the picture that is under the fingers. */
  hold({ x, y }: Point) {
    this._held = { x: (x - this.offset.x) / this.scale, y: (y - this.offset.y) / this.scale };
    this._heldScale = this.scale;
  }

  /** Brings the held point under the fingers again, `factor` times as large as when it was taken. */
  move({ x, y }: Point, factor = 1) {
    this.scale = Math.max(1, this._heldScale * factor);
    const edge = 1 - this.scale;
    this.offset = {
      x: clamp(x - this._held.x * this.scale, edge, 0),
      y: clamp(y - this._held.y * this.scale, edge, 0),
    };
  }

  get transform() {
    return `translate(${this.offset.x * 100}%, ${this.offset.y * 100}%) scale(${this.scale})`;
  }
}
