import type { ItemSource, RowKey } from './component';

/** The position of a row, or -1. A row is mostly where it was or close by, so the search goes outwards from there. */
export function findRow(source: ItemSource, key: RowKey, near = 0): number {
  const count = source.itemCount;
  for (let away = 0; away < count || away <= near; away++) {
    const after = near + away;
    const before = near - away;
    if (after < count && source.getItemKey(after) === key) return after;
    if (before >= 0 && before < count && source.getItemKey(before) === key) return before;
  }
  return -1;
}
