/*
 * Holds the two sorts that each tab of the fulfilment list offers and remembers the last choice on
 * the device. Each sort carries the part of the search request that puts it into effect. A choice
 * is stored as text under a key made from the tab, and reading it back compares that text with the
 * options, so writing and reading have to build both in the same way.
 */
import { QelPersistencePlugin, remembered } from '@/qel_persistence_plugin';
import type { FulfilOrderSearchRequest } from '@/trade_common_plugin/feature/fulfill_order/fulfil_order_search_request';
import type {
  KQTradeListSortFilter,
  KQTradeListSortFilterOption,
} from '@/trade_common_plugin/feature/order/model/list/main_filter';
import type { FulfillOrderListMainFilterId } from './fulfill_order_list_main_filter';

export interface FulfillSort extends KQTradeListSortFilterOption {
  readonly request: Partial<FulfilOrderSearchRequest>;
}

/**
 * Sorts by expected time go into a request field of their own; sorts by order time use sort
 * instead, and no option sets both.
 */
const byTime = (identifier: string, title: string): FulfillSort => ({
  identifier,
  title,
  value: 1,
  request: { expectedDeliveryTimeSort: 1 },
});

/**
 * value is also what goes out as sort: 1 puts the oldest orders first, 0 the newest.
 */
const byOrder = (identifier: string, title: string, value: number): FulfillSort => ({
  identifier,
  title,
  value,
  request: { sort: value },
});

const byOrderTime = byOrder('sortByOrderTime', '按下单时间排序', 0);

interface Sorts extends KQTradeListSortFilter<FulfillSort> {
  /**
   * Exactly two, because rememberedSort tests for the first only and takes anything else as the
   * second; a third could not be restored.
   */
  readonly options: readonly [FulfillSort, FulfillSort];
}

const ofMixed: Sorts = {
  type: 'category',
  options: [byTime('sortBySelfFetchAndDeliveryTime', '按自提/送达时间排序'), byOrderTime],
};

export const FULFILL_SORTS: Readonly<Record<FulfillOrderListMainFilterId, Sorts>> = {
  localDelivery: {
    type: 'category',
    options: [byTime('sortByDeliveryTime', '按送达时间排序'), byOrderTime],
  },
  selfFetch: { type: 'category', options: [byTime('sortBySelfFetchTime', '按自提时间排序'), byOrderTime] },
  expressDelivery: {
    type: 'sequence',
    options: [
      byOrder('sortByAscOrderTime', '下单时间由远及近', 1),
      byOrder('sortByDescOrderTime', '下单时间由近及远', 0),
    ],
  },
  processJob: ofMixed,
  all: ofMixed,
};

// Tablets hold these names and texts from earlier versions.
const cacheKey = (tab: FulfillOrderListMainFilterId) =>
  `fulfill_sort_cache_FulfillOrderListMainFilterId.${tab}`;
/**
 * sortByOrderTime is stored as FulfillOrderListSortFilterId.sortByOrderTime. With another prefix,
 * texts already stored would no longer match a first option and would be read as the second.
 */
const cacheText = ({ identifier }: KQTradeListSortFilterOption) =>
  `FulfillOrderListSortFilterId.${identifier}`;

/** How the clerk has sorted the tab last, on this tablet. */
export async function rememberedSort(tab: FulfillOrderListMainFilterId): Promise<FulfillSort> {
  const { type, options } = FULFILL_SORTS[tab];
  const [first, second] = options;
  const last = await remembered(QelPersistencePlugin.getString(cacheKey(tab)));
  if (last) return last === cacheText(first) ? first : second;
  // With nothing remembered, a category starts with its first option, the expected time, and the
  // sequence of expressDelivery with its second, the newest orders first.
  return type === 'category' ? first : second;
}

/**
 * Has to be given one of the tab's own two options: the identifier of another tab's sort would be
 * read back as the second.
 */
export const rememberSort = (tab: FulfillOrderListMainFilterId, sort: KQTradeListSortFilterOption) =>
  QelPersistencePlugin.setString(cacheKey(tab), cacheText(sort));
