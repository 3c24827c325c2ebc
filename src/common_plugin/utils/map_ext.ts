import { isObject } from '@/toolkit/model';

type Json = Record<string, unknown>;

const CACHED_KEYS = 500;

/** Keeps the results for the keys that were used last: the lines of a list all have the same ones. */
function cached(convert: (key: string) => string) {
  const known = new Map<string, string>();
  return (key: string) => {
    const converted = known.get(key) ?? convert(key);
    known.delete(key);
    known.set(key, converted);
    if (known.size > CACHED_KEYS) known.delete(known.keys().next().value as string);
    return converted;
  };
}

const singleUnderscores = (text: string) => text.replace(/_+/g, '_').replace(/^_/, '');

/** "sku_list" as "skuList". */
export const toCamelCase = cached((text) =>
  singleUnderscores(
    text.replace(/_([a-zA-Z])/g, (_, letter: string, at: number) => (at ? letter.toUpperCase() : letter)),
  ).replace(/^[A-Z]/, (letter) => letter.toLowerCase()),
);

/** "skuList" as "sku_list". */
export const toSnakeCase = cached((text) =>
  singleUnderscores(text.replace(/[A-Z]/g, (letter, at) => `${at ? '_' : ''}${letter.toLowerCase()}`)),
);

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
  snakeToCamelCase: (map: Json) => withKeys(map, toCamelCase),
  camelToSnakeCase: (map: Json) => withKeys(map, toSnakeCase),
};
