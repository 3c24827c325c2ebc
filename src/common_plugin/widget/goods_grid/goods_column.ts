import type { ReactNode } from 'preact/compat';
import type { Action } from '@/toolkit/page_store';

/** A column of a goods table, for its heading and all of its lines. */
export interface GoodsColumn<Line> {
  title: ReactNode;
  /** 185 when left out. The last column that is not fixed takes the room that is left. */
  width?: number;
  /** Explains the column, behind an icon beside its title. */
  tip?: string;
  /** Behind an icon beside its title, in a table whose lines are edited: the page does it. */
  titleAction?: { label: string; action: Action } | undefined;
  /** Stays in place while the others scroll sideways. */
  fixed?: 'left' | 'right';
  /** A list is drawn as one sub-row for each entry, beside those of the line's other cells: a line's lots, say. */
  cell(line: Line, row: GoodsRow<Line>): ReactNode | ReactNode[];
}

/** What a cell can do with its line, whatever table it stands in. */
export interface GoodsRow<Line> {
  /**
   * Changes the line. `edit` gets a copy of the line as it is then, also when a picker has been open for a while;
   * null takes the line out.
   */
  change(edit: (now: Line) => Line | null): void;
  /** Whether the cells say what is wrong. */
  showError: boolean;
}
