import type { ReactNode } from 'preact/compat';

/** What tells a row from all others, and stays with it wherever it moves: an id of the order line, say. */
export type RowKey = string | number | bigint;

/** The rows of a component, as its state gives them. */
export interface ItemSource<Item = unknown> {
  readonly itemCount: number;
  /** Names the component that shows the row: a key of the component's `rows`. */
  getItemType(index: number): string;
  getItemKey(index: number): RowKey;
  getItemData(index: number): Item;
  /** Puts in a row that its reducer has changed. The state is already a copy: write into it. */
  updateItemData(index: number, item: Item): void;
}

/** The source that most lists are: every entry of `items` is a row, and all rows are of one type. */
export abstract class ItemListState<Item> implements ItemSource<Item> {
  abstract items: Item[];
  abstract readonly itemType: string;
  abstract keyOf(item: Item): RowKey;

  get itemCount() {
    return this.items.length;
  }

  getItemType(_index: number) {
    return this.itemType;
  }

  getItemKey(index: number) {
    return this.keyOf(this.getItemData(index));
  }

  getItemData(index: number) {
    return this.items[index] as Item;
  }

  updateItemData(index: number, item: Item) {
    this.items[index] = item;
  }
}

/** The rows for the view: draw them with the long list, or all at once when they are few. */
export interface Rows {
  readonly count: number;
  typeAt(index: number): string;
  keyAt(index: number): RowKey;
  indexOf(key: RowKey): number;
  draw(index: number): ReactNode;
  all(): ReactNode;
}
