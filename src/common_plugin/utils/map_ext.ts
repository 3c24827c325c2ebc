import { toCamelCase, toSnakeCase } from '@/toolkit/key_case';
import { isObject } from '@/toolkit/model';

type Json = Record<string, unknown>;

/** A copy with other keys, also in its objects and in the objects of its lists. */
const withKeys = (map: Json, convert: (key: string) => string): Json =>
  Object.fromEntries(
    Object.entries(map).map(([key, value]) => [
      convert(key),
      isObject(value)
        ? withKeys(value, convert)
        : Array.isArray(value)
          ? value.map((part) => (isObject(part) ? withKeys(part, convert) : part))
          : value,
    ]),
  );

export const MapExt = {
  /** The value of a key; the given one is put there first if there is none. */
  getOrPut<K, V>(map: Map<K, V>, key: K, value: V): V {
    if (!map.has(key)) map.set(key, value);
    return map.get(key) as V;
  },

  /** Without what is absent: the host drops that only at the top level of a request. */
  present: (map: Json): Json => Object.fromEntries(Object.entries(map).filter(([, value]) => value != null)),

  snakeToCamelCase: (map: Json) => withKeys(map, toCamelCase),
  camelToSnakeCase: (map: Json) => withKeys(map, toSnakeCase),
};
