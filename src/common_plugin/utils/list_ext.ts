export const ListExt = {
  /** The elements of each key, in their order; added to `destine` when given. */
  groupBy<T, K>(list: readonly T[], keyOf: (element: T) => K, destine = new Map<K, T[]>()) {
    for (const element of list) {
      const key = keyOf(element);
      const group = destine.get(key);
      if (group) group.push(element);
      else destine.set(key, [element]);
    }
    return destine;
  },

  /** The elements by key, the first of each; added to `destine` when given, whose own elements stay. */
  toMap: <T, K>(list: readonly T[], keyOf: (element: T) => K, destine = new Map<K, T>()) =>
    ListExt.toMapValue(list, keyOf, (element) => element, destine),

  /** What `toValue` makes of the first element of each key. */
  toMapValue<T, K, V>(
    list: readonly T[],
    keyOf: (element: T) => K,
    toValue: (element: T) => V,
    destine = new Map<K, V>(),
  ) {
    for (const element of list) {
      const key = keyOf(element);
      if (!destine.has(key)) destine.set(key, toValue(element));
    }
    return destine;
  },

  /** The first element of each key, in their order. */
  distinctBy: <T, K>(list: readonly T[], keyOf: (element: T) => K): T[] => [
    ...ListExt.toMap(list, keyOf).values(),
  ],

  /** The elements after one has been taken from its place and put to another. */
  moved<T>(list: readonly T[], from: number, to: number): T[] {
    const others = list.filter((_, index) => index !== from);
    return [...others.slice(0, to), ...list.slice(from, from + 1), ...others.slice(to)];
  },

  /** The elements in parts of `size`; the rest is the last part. */
  parts: <T>(list: readonly T[], size: number): T[][] =>
    Array.from({ length: Math.ceil(list.length / size) }, (_, index) =>
      list.slice(index * size, (index + 1) * size),
    ),
};
