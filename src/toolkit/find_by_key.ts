/** The position of what has this key, or -1. It is mostly where it was or close by, so the search goes outwards. */
export function findByKey<Key>(
  count: number,
  keyAt: (index: number) => Key,
  key: Key,
  lastIndex = 0,
): number {
  for (let away = 0; away < count || away <= lastIndex; away++) {
    const after = lastIndex + away;
    const before = lastIndex - away;
    if (after < count && keyAt(after) === key) return after;
    if (before >= 0 && before < count && keyAt(before) === key) return before;
  }
  return -1;
}
