import type {
  StatusFilter,
  StatusFilterItem,
  StatusFilterSubItem,
} from '@/common_plugin/widget/choice_popover/status_filter';
import type { TimeRange, TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import type { Anchor } from '@/toolkit/page_container';

/** One filter in the bar above a list of orders. */
export interface ListFilter {
  /** Its entry in the bar: what is chosen. */
  readonly title: string;
  /** What it adds to a request, worked out for each: today is another day tomorrow. */
  params(): object;
  /** What it adds to a search as well, which looks through all that the other filters would leave out. */
  searchParams?(): object;
  /** Lets the user choose below its entry: the filter with his choice, or null when that is the old one. */
  show(entry: Anchor): Promise<ListFilter | null>;
}

interface TimeOptions {
  /** Above the choices. */
  title: string;
  params: (range: TimeRange) => object;
}

export const timeListFilter = (filter: TimeRangeFilter, options: TimeOptions): ListFilter => ({
  title: filter.title,
  params: () => options.params(filter.generateStartToEnd()),
  async show(entry) {
    const chosen = await filter.show(entry, options.title);
    const parts = (of: TimeRangeFilter) => [of.title, of.start?.getTime(), of.end?.getTime()].join();
    return chosen && parts(chosen) !== parts(filter) ? timeListFilter(chosen, options) : null;
  },
});

interface StatusOptions<Item extends StatusFilterItem> {
  /** Default: the title of what is chosen, with that of the second level behind it. */
  titleOf?: (item: Item) => string;
  params: (item: Item, subItem: StatusFilterSubItem | null) => object;
  searchParams?: (item: Item) => object;
  /** Gets the choices from the server when it first opens; null: there is nothing to choose. */
  load?: (filter: StatusFilter<Item>, entry: Anchor) => Promise<StatusFilter<Item> | null>;
}

/** `filter` has something chosen from the beginning. */
export function statusListFilter<Item extends StatusFilterItem>(
  filter: StatusFilter<Item>,
  options: StatusOptions<Item>,
): ListFilter {
  const item = filter.selectedFilterItem as Item;
  const subItem = filter.subselectedFilterItem;
  let loaded: StatusFilter<Item> | null = options.load ? null : filter;
  return {
    title: (options.titleOf?.(item) ?? item.title) + (subItem ? `-${subItem.title}` : ''),
    params: () => options.params(item, subItem),
    searchParams: () => options.searchParams?.(item) ?? {},
    async show(entry) {
      loaded ??= (await options.load?.(filter, entry)) ?? null;
      const chosen = await loaded?.show(entry);
      if (!chosen) return null;
      const isSame =
        chosen.selectedFilterItem?.title === item.title &&
        chosen.subselectedFilterItem?.title === subItem?.title;
      return isSame ? null : statusListFilter(chosen, { ...options, load: undefined });
    },
  };
}
