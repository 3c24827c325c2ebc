/*
 * Lays out tiles in rows of three inside a long list, and draws the single tile to tick. The grid
 * knows nothing of ticking: the caller draws each item through `children` and keeps what is
 * selected.
 */
import type { ReactNode } from 'preact/compat';
import { CheckMark, usePress } from '@/qelkitplugins_ui';
import { type ListKey, LongList, rowsOf } from '@/toolkit/long_list';
import style from './code_grid.module.css';

const IN_A_ROW = 3;

interface GridProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => ListKey;
  children: (item: Item) => ReactNode;
}

/** Any number of tiles, three in a row. */
export function CodeGrid<Item>({ items, keyOf, children }: GridProps<Item>) {
  // Seven items give ceil(7 / 3) = 3 rows, with items 0 to 2, 3 to 5, and 6 alone. An empty list
  // gives no rows, so a row always has a first item.
  const rows = Array.from({ length: Math.ceil(items.length / IN_A_ROW) }, (_, at) =>
    items.slice(at * IN_A_ROW, (at + 1) * IN_A_ROW),
  );
  // A row goes by the key of its first item, so keys must be unique among the items.
  return (
    <LongList
      rows={rowsOf(
        rows,
        ([first]) => keyOf(first as Item),
        (row) => <div className={style.row}>{row.map(children)}</div>,
      )}
    />
  );
}

interface TileProps {
  code: string;
  /** A second line. */
  content?: string | null;
  isSelected: boolean;
  onPressed: () => void;
}

/** A lot or a serial number to tick. */
export const CodeTile = ({ code, content, isSelected, onPressed }: TileProps) => (
  <button type="button" className={style.tile} aria-pressed={isSelected} {...usePress(onPressed)}>
    <CheckMark value={isSelected} />
    <span>
      <b>{code}</b>
      {content && <small>{content}</small>}
    </span>
  </button>
);
