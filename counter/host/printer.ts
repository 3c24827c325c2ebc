import { kept } from './kept';

export interface Paper {
  /** What the printer is called, or what it printed for. */
  title: string;
  /** A pair stands at the left and right edge of the paper. */
  lines: ReadonlyArray<string | readonly [left: string, right: string]>;
  at: number;
}

export const papers = kept<Paper[]>('papers', () => []);

/** Leaves a paper in the panel's printer. */
export function print(title: string, lines: Paper['lines']) {
  papers.value = [{ title, lines, at: Date.now() }, ...papers.value.slice(0, 49)];
  papers.save();
}
