import type { ReactNode } from 'preact/compat';
import { ListExt } from '@/common_plugin/utils/list_ext';
import { type ListKey, LongList, rowsOf } from '@/toolkit/long_list';
import style from './tile_grid.module.css';

const IN_A_ROW = 3;

interface Props<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => ListKey;
  /** Between the tiles, in pixels. */
  gap: number;
  /** Beside them. Default: the same. */
  margin?: number;
  rowHeight?: number;
  children: (item: Item) => ReactNode;
}

/** Any number of tiles, three in a row. */
export const TileGrid = <Item,>({ items, keyOf, gap, margin = gap, rowHeight, children }: Props<Item>) => (
  <LongList
    rowHeight={rowHeight}
    rows={rowsOf(
      ListExt.parts(items, IN_A_ROW),
      ([first]) => keyOf(first as Item),
      (row) => (
        <div className={style.row} style={{ gap, padding: `${gap}px ${margin}px 0` }}>
          {row.map(children)}
        </div>
      ),
    )}
  />
);
