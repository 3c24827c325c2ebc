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
