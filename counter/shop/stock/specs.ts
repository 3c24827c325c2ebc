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

const idOf = (word: string) => (words.rows.find((row) => row.word === word) ?? words.add({ word })).id;

export const specOf = (k: string, v: string): Spec => ({ kId: idOf(k), k, vId: idOf(v), v });
