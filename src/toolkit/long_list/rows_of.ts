import type { ReactNode } from 'preact/compat';
import type { ListKey, ListRows } from './list_window';

/** An array as the rows of a long list, for lists outside the page store. */
export const rowsOf = <Item>(
  items: readonly Item[],
  keyOf: (item: Item) => ListKey,
  draw: (item: Item, index: number) => ReactNode,
): ListRows => ({
  count: items.length,
  keyAt: (index) => keyOf(items[index] as Item),
  draw: (index) => draw(items[index] as Item, index),
});
