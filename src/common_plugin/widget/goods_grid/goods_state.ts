import { LinkedScrollGroup } from '@/toolkit/linked_scroll';
import { ListPosition } from '@/toolkit/long_list';
import {
  actionTypes,
  copyOf,
  copyWith,
  ItemListState,
  payload,
  type RowKey,
  reducerTable,
} from '@/toolkit/page_store';
import type { GoodsColumn } from './goods_column';

/** What a line needs to be edited in a table. */
export interface GoodsLine {
  /** An id of the line itself: an order can hold two lines of one SKU. */
  readonly uniqueId: RowKey;
  /** Whether the cells of this line say what is wrong. */
  readonly showError?: boolean;
  /** Models have it: their copies share nothing. */
  copy?(): unknown;
}

/** The lines of a table that is edited, with what the table looks like: a part of a page's state. */
export class GoodsState<Line extends GoodsLine> extends ItemListState<Line> {
  readonly itemType = 'goods_cell';
  readonly scrollGroup = new LinkedScrollGroup();
  readonly position = new ListPosition();
  /** The line that is marked, by its id. */
  selected: RowKey | null = null;
  /** Whether all lines say what is wrong. */
  showError = false;
  /** Of many lines only these are drawn, by their ids, as those of a tab; null for all. */
  shown: ReadonlySet<RowKey> | null = null;
  private _places: { of: readonly [items: unknown, shown: unknown]; places: number[] } | null = null;

  constructor(
    public columns: readonly GoodsColumn<Line>[],
    public items: Line[] = [],
  ) {
    super();
  }

  keyOf(line: Line) {
    return line.uniqueId;
  }

  /** Where the drawn lines stand among all of them: a line that changes keeps its place. */
  private get places(): readonly number[] | null {
    const { items, shown } = this;
    if (!shown) return null;
    const known = this._places;
    if (known?.of[0] === items && known.of[1] === shown) return known.places;
    const places = items.flatMap(({ uniqueId }, place) => (shown.has(uniqueId) ? place : []));
    this._places = { of: [items, shown], places };
    return places;
  }

  override get itemCount() {
    return this.places?.length ?? this.items.length;
  }
  override getItemData(index: number) {
    return this.items[this.places?.[index] ?? index] as Line;
  }
  override updateItemData(index: number, line: Line) {
    this.items[this.places?.[index] ?? index] = line;
  }
}

interface LineChange {
  uniqueId: RowKey;
  edit(now: GoodsLine): GoodsLine | null;
}

export const GoodsAction = actionTypes('GoodsAction', {
  /** What a cell's `change` sends. */
  updateItem: payload<LineChange>(),
  /** Asks for other columns; where they can be chosen, it is the `titleAction` of one. */
  customForm: payload(),
});

export const goodsReducers = reducerTable<GoodsState<GoodsLine>>().on(
  GoodsAction.updateItem,
  (state, { uniqueId, edit }) => {
    const { items } = state;
    const index = items.findIndex((line) => line.uniqueId === uniqueId);
    if (index < 0) return state;
    const old = items[index] as GoodsLine;
    // The old line may stand in another table, too: there its lots keep their quantities.
    const line = edit((old.copy?.() as GoodsLine | undefined) ?? copyOf(old));
    if (!line) return copyWith(state, { items: items.filter((_, at) => at !== index) });
    // Into the same array: the list itself has not changed, so that only this line is drawn again.
    items[index] = line;
    return copyWith(state, {});
  },
);
