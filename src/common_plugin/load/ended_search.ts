import type { TextEditingController } from '@/toolkit/text';

/** A page with a search field. */
export interface Searchable {
  readonly search: TextEditingController;
}

/**
 * Takes a search out of what a list is asked for once its field no longer says so. What stands there instead isn't
 * searched for until somebody submits it: it may be half a word, which finds nothing.
 */
export const withoutEndedSearch = <Asked>(
  asked: Asked,
  searched: keyof Asked,
  { search }: Searchable,
): Asked =>
  asked[searched] && search.text.trim() !== `${asked[searched]}`.trim()
    ? { ...asked, [searched]: null }
    : asked;
