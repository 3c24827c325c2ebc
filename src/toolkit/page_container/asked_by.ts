import type { Anchor } from './layer';

const anchors = new WeakMap<object, Anchor>();

/**
 * Remembers which page has asked for what then failed, so that whoever takes up the errors that nobody has caught can
 * say it there. Gives the same promise otherwise.
 */
export const rememberAsker = <Answer>(answer: Promise<Answer>, anchor: () => Anchor): Promise<Answer> =>
  answer.catch((error) => {
    if (typeof error === 'object' && error !== null && !anchors.has(error)) anchors.set(error, anchor());
    throw error;
  });

/** An element of the page that has asked; undefined when it was none. */
export const askerOf = (error: unknown): Anchor | undefined => anchors.get(error as object);
