import type { TimeRangeFilterMode } from '@/common_plugin/widget/time_range_filter/time_range_filter';

/** One choice of a filter. Choices with the same value are the same one. */
export interface KQTradeListSubFilterOption {
  readonly title: string;
  readonly value: unknown;
  /** Of a shop: what kind it is, and in which state. */
  readonly orgCategory?: string | null;
  readonly storeStatus?: string | null;
}

interface Group {
  readonly title: string;
  /** The key of its choice in `SubFilterChoices`. */
  readonly identifier: string;
}

/** A few choices, which are always the same. */
export interface KQTradeListSubFilter extends Group {
  readonly kind: 'options';
  readonly options: readonly KQTradeListSubFilterOption[];
}

/** A period of whole days. The value of its choice is a `TimeRangeFilter`. */
export interface KQTradeListSubFilterDate extends Group {
  readonly kind: 'date';
  readonly modes: readonly TimeRangeFilterMode[];
}

/** What a list of shops to choose from is asked by. */
export interface PageLoadRequest {
  readonly pageNo: number;
  readonly storeStatuses: readonly string[];
  readonly keyword: string | null;
}

/** Choices that the server has, such as shops. */
export interface KQTradeListSubFilterPageLoad extends Group {
  readonly kind: 'pageLoad';
  readonly modalTitle: string;
  readonly showSearchBar: boolean;
  readonly onLoad: (request: PageLoadRequest) => Promise<readonly KQTradeListSubFilterOption[]>;
}

/** The groups of a filter are constant tables; what is chosen stands in `SubFilterChoices`. */
export type SubFilterGroup = KQTradeListSubFilter | KQTradeListSubFilterDate | KQTradeListSubFilterPageLoad;

/** What is chosen, by the identifiers of the groups. A group without a choice restricts nothing. */
export type SubFilterChoices = Readonly<Partial<Record<string, KQTradeListSubFilterOption>>>;

/** Shops that are open for business, in one way or another. */
export const OPEN_STORES: readonly string[] = ['try', 'valid', 'protect'];
