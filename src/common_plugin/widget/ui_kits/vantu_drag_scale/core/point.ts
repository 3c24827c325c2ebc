/**
 * A position in whatever unit the caller uses, pixels or parts.
 */
export interface Point {
  x: number;
  y: number;
}

export const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);
