import { records } from '../shop';
import { firstGoods } from './first_goods';

/** The name and value of a specification; each word has one id in all goods. */
export interface Spec {
  kId: number;
  k: string;
  vId: number;
  v: string;
}

const words = records<{ id: number; word: string }>('spec_words', () => {
  const first = new Set(firstGoods().flatMap(({ specs }) => specs.flat()));
  return [...first].map((word, index) => ({ id: index + 1, word }));
});

/** The id of a word; a new one gets the next. */
export const wordId = (word: string) =>
  (words.rows.find((row) => row.word === word) ?? words.add({ word })).id;

export const specOf = (k: string, v: string): Spec => ({ kId: wordId(k), k, vId: wordId(v), v });

/** As the ids say, whatever the app calls them. */
export const specOfIds = (kId: number, vId: number): Spec => ({
  kId,
  k: words.get(kId).word,
  vId,
  v: words.get(vId).word,
});
