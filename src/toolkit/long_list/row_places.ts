import { untilSeen } from '../until_seen';
import type { ListKey } from './list_window';

type Rows = ReadonlyMap<ListKey | undefined, Element>;

/** Pixels that no finger notices. Of a row that it keeps still, the browser rounds the place. */
const unnoticed = 4;

/** Where the rows of a list lie, before it changes by itself. */
export class RowPlaces {
  private readonly _boxes: ReadonlyMap<ListKey | undefined, DOMRect>;
  private readonly _end: number;

  constructor(rows: Rows) {
    this._boxes = new Map([...rows].map(([key, row]) => [key, row.getBoundingClientRect()]));
    this._end = Math.max(...[...this._boxes.values()].map(({ bottom }) => bottom));
  }

  /** What lies now where another row lay takes no tap for a moment: the finger may be on its way to that one. */
  restMoved(rows: Rows) {
    for (const [key, row] of rows) {
      const { left, top } = row.getBoundingClientRect();
      const before = this._boxes.get(key);
      const hasStayed = before && Math.hypot(left - before.left, top - before.top) < unnoticed;
      if (hasStayed || top > this._end - unnoticed) continue;
      // In force until the animation begins: while one runs, the browser draws each frame anew.
      row.animate({ pointerEvents: ['none', 'none'] }, { delay: untilSeen, fill: 'backwards' });
    }
  }
}
