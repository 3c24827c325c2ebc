import type { Layer } from './layer';
import type { LayerStack } from './layer_stack';

/** The second tap of a double tap comes within this time, also when both have waited for an answer first. */
export const doubleTap = 500;

/** Whether the page on top is the very one that is to be opened, and has only just opened. */
export function isDoubleTap(stack: LayerStack, name: string | undefined) {
  const [top] = stack.standing();
  return !!name && top?.options.name === name && performance.now() - top.openedAt < doubleTap;
}

/** An opening that counts for nothing: what its caller does once the page has closed must be done once. */
export const swallowed = () => new Promise<never>(() => {});

export const resultOf = async <Result>(page: Layer<Result>) => (await page.closed) ?? null;
