/**
 * Types the lookup for the Playwright configuration; `undefined` means none was found.
 */
export function findHeadless(): string | undefined;
