/** A tab above a list of orders. */
export interface KQTradeListMainFilterOption {
  /** Tells it from the others: two tabs may send the same value. */
  readonly identifier: string;
  readonly title: string;
  readonly value: number;
}

/** One of a few orders that a list can stand in. */
export interface KQTradeListSortFilterOption {
  readonly identifier: string;
  readonly title: string;
  readonly value: number;
}

export interface KQTradeListSortFilter<Option = KQTradeListSortFilterOption> {
  /** `category` lets one of many be chosen, `sequence` changes between two. */
  readonly type: 'category' | 'sequence';
  readonly options: readonly Option[];
}
