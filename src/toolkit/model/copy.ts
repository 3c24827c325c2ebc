/**
 * A copy that shares nothing with the original: all objects in it are new, and of the same classes.
 * What the original holds in two places, such as a unit that is also in the list of units, is one in the copy, too.
 */
export function deepCopy<T>(value: T, copies = new Map<unknown, unknown>()): T {
  if (typeof value !== 'object' || value === null) return value;
  const known = copies.get(value);
  if (known) return known as T;
  if (value instanceof Date) return new Date(value) as T;

  const copy = Array.isArray(value) ? [] : emptyLike(value);
  copies.set(value, copy);
  if (value instanceof Map) {
    for (const [key, entry] of value) (copy as Map<unknown, unknown>).set(key, deepCopy(entry, copies));
  } else if (value instanceof Set) {
    for (const entry of value) (copy as Set<unknown>).add(deepCopy(entry, copies));
  } else {
    for (const key of Object.keys(value)) {
      (copy as Record<string, unknown>)[key] = deepCopy((value as Record<string, unknown>)[key], copies);
    }
  }
  return copy as T;
}

function emptyLike(value: object): object {
  if (value instanceof Map) return new Map();
  if (value instanceof Set) return new Set();
  return Object.create(Object.getPrototypeOf(value));
}
