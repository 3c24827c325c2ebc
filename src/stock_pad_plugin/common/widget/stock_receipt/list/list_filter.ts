import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import {
  StatusFilter,
  type StatusFilterItem,
  type StatusFilterSubItem,
} from '@/common_plugin/widget/choice_popover/status_filter';
import type { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { writeJson } from '@/toolkit/host_link';
import type { Anchor } from '@/toolkit/page_container';

/** One filter in the bar above a list of orders. */
export interface ListFilter {
  /** Its entry in the bar: what is chosen. */
  readonly title: string;
  /** What it adds to a request, worked out for each: today is another day tomorrow. */
  params(): object;
  /** What it adds to a search as well, which looks through all that the other filters would leave out. */
  searchParams?(): object;
  /** Lets the user choose below its entry: the filter with his choice, maybe the old one; null when he makes none. */
  show(entry: Anchor): Promise<ListFilter | null>;
}

/** The list isn't read anew for a choice that changes nothing, so that the order that is being read stays open. */
export const ignoringSameChoice = (filters: readonly ListFilter[]): readonly ListFilter[] =>
  filters.map(function ignoring(filter): ListFilter {
    /** What the list was last read with: today may be another day by now. */
    let lastRead = '';
    return {
      ...filter,
      params() {
        const params = filter.params();
        lastRead = writeJson(params);
        return params;
      },
      async show(entry) {
        const chosen = await filter.show(entry);
        const isEqual = chosen?.title === filter.title && writeJson(chosen.params()) === lastRead;
        return chosen && !isEqual ? ignoring(chosen) : null;
      },
    };
  });

const { toDateAndTime } = DateFormatUtils;

interface TimeOptions {
  /** Above the choices. */
  title: string;
  /** Gets the ends of the period as the server reads them; null where it has none. */
  params: (start: string | null, end: string | null) => object;
}

export const timeListFilter = (filter: TimeRangeFilter, options: TimeOptions): ListFilter => ({
  title: filter.title,
  params() {
    const { start, end } = filter.generateStartToEnd();
    return options.params(toDateAndTime(start), toDateAndTime(end));
  },
  async show(entry) {
    const chosen = await filter.show(entry, options.title, { dims: false });
    return chosen && timeListFilter(chosen, options);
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
      return chosen ? statusListFilter(chosen, { ...options, load: undefined }) : null;
    },
  };
}

/** Lets the user choose by the status of the orders; the first one stands for all. */
export function orderStatusFilter<Status>(
  statuses: readonly Status[],
  textOf: (status: Status) => string,
  params: (status: Status) => object = (status) => ({ status }),
): ListFilter {
  const filterItems = statuses.map((status) => ({ status, title: textOf(status) }));
  return statusListFilter(new StatusFilter({ filterItems, selectedFilterItem: filterItems[0] }), {
    titleOf: ({ status, title }) => (status === statuses[0] ? '全部状态' : title),
    params: ({ status }) => params(status),
  });
}
