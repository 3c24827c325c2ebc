import type { TextEditingController } from '@/toolkit/text';

/** A page with a search field. */
export interface Searchable {
  readonly search: TextEditingController;
}

/**
 * What a list is asked for by now: a running search follows its field. Emptied, it has ended; changed, it is for the new
 * text, but not while somebody types there, as half a word finds nothing. What nobody has submitted doesn't count.
 */
export function followSearch<Asked>(asked: Asked, searched: keyof Asked, { search }: Searchable): Asked {
  const text = search.text.trim() || null;
  const isRunning = !!asked[searched] && !(text && search.isInUse);
  return isRunning && text !== asked[searched] ? { ...asked, [searched]: text } : asked;
}
