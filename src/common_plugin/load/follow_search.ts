import type { TextEditingController } from '@/toolkit/text';

/** A page with a search field. */
export interface Searchable {
  readonly search: TextEditingController;
}

/**
 * What a list is asked for by now: a search runs as long as its field says so. Emptied or changed, it has ended. What
 * stands there instead isn't searched for until somebody submits it: it may be half a word, which finds nothing.
 */
export const followSearch = <Asked>(asked: Asked, searched: keyof Asked, { search }: Searchable): Asked =>
  asked[searched] && search.text.trim() !== `${asked[searched]}`.trim()
    ? { ...asked, [searched]: null }
    : asked;
