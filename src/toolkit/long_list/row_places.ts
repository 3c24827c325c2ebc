import type { ListKey } from './list_window';

type Rows = ReadonlyMap<ListKey | undefined, Element>;

/** Until a finger lands where the clerk has seen something. In milliseconds. */
const untilSeen = 400;

/** Pixels that no finger notices. Of a row that it keeps still, the browser rounds the place. */
const unnoticed = 4;

/** Where the rows of a list lie, before it changes by itself. */
export class RowPlaces {
  private readonly _tops: ReadonlyMap<ListKey | undefined, number>;
  private readonly _end: number;

  constructor(rows: Rows) {
    const boxes = [...rows].map(([key, row]) => [key, row.getBoundingClientRect()] as const);
    this._tops = new Map(boxes.map(([key, { top }]) => [key, top]));
    this._end = Math.max(...boxes.map(([, { bottom }]) => bottom));
  }

  /** What lies now where another row lay takes no tap for a moment: the finger may be on its way to that one. */
  restMoved(rows: Rows) {
    for (const [key, row] of rows) {
      const { top } = row.getBoundingClientRect();
      const hasStayed = Math.abs(top - (this._tops.get(key) ?? Number.NaN)) < unnoticed;
      if (hasStayed || top > this._end - unnoticed) continue;
      // Not the row itself, which tells the tap that it has been too early.
      for (const content of row.children) content.animate({ pointerEvents: ['none', 'none'] }, untilSeen);
    }
  }
}
