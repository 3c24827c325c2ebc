/*
 * Turns the clerk's choices into the search request for one page of fulfilment orders.
 * fulfillRequestOf layers the parts in a fixed order: page and search text, the fields of the tab,
 * the delivery way, the sort, and last what filtersOf reads from the filters. A later part
 * replaces equal keys of an earlier one, even with null.
 */
import { FulfilOrderSearchRequest } from '@/trade_common_plugin/feature/fulfill_order/fulfil_order_search_request';
import { timesOf } from '@/trade_common_plugin/feature/order/model/list/order_filters';
import type { SubFilterChoices } from '@/trade_common_plugin/feature/order/model/list/sub_filter';
import { type FulfillTab, isMixed } from './fulfill_order_list_main_filter';
import type { FulfillSort } from './fulfill_order_list_sort_filter';

/** Which orders the clerk wants to see. */
export interface FulfillChoices {
  readonly tab: FulfillTab;
  /** The chip below the tab; 0 is all of them. */
  readonly quickSearch: number;
  readonly sort: FulfillSort;
  readonly filters: SubFilterChoices;
  readonly searchField: string | null;
}

type Request = Partial<FulfilOrderSearchRequest>;

function filtersOf(filters: SubFilterChoices): Request {
  const chosen = <Value>(identifier: string) => (filters[identifier]?.value ?? null) as Value | null;
  // Gives a list whatever was chosen: nothing becomes [], a single id 5 becomes [5], and [5, 6]
  // stays [5, 6].
  const asList = <Value>(identifier: string) => [chosen<Value>(identifier) ?? []].flat() as Value[];
  const [created, expected] = [timesOf(filters.createTime), timesOf(filters.selfFetchOrDeliveryTime)];
  return {
    startTime: created.start,
    endTime: created.end,
    deliveryStartTime: expected.start,
    deliveryEndTime: expected.end,
    fulfillStatus: chosen('deliveryStatus'),
    feedbackState: chosen('afterSaleStatus'),
    fulfillSaleWay: chosen('saleWay') ?? 'ALL',
    orderType: chosen('orderType'),
    isReminderStatus: chosen('reminderStatus'),
    pickingTicketPrintState: chosen('pickingTicketPrintState'),
    selfFetchId: chosen('selfFetchLocation'),
    produceLpnId: chosen('processShop'),
    shopLpnIds: asList('belongToShop'),
    warehouseIds: asList('shipper'),
  };
}

/** What the server is asked for one page of them. */
export function fulfillRequestOf(choices: FulfillChoices, pageNo: number): FulfilOrderSearchRequest {
  const { tab, quickSearch, sort, filters, searchField } = choices;
  // On a mixed tab the chosen way replaces any expressType of the tab, with null if none is
  // chosen. Other tabs add no key here, so their own expressType survives.
  const way = isMixed(tab) ? { expressType: (filters.deliveryWay?.value ?? null) as number | null } : {};
  return new FulfilOrderSearchRequest({
    pageNo,
    searchField,
    quickSearch,
    ...tab.request,
    ...way,
    ...sort.request,
    ...filtersOf(filters),
  });
}
