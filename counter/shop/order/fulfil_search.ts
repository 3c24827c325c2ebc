/*
 * Searches the parts of orders that are sent or fetched, and counts them for the tabs. A search
 * first looks for an exact order or ticket number, and a hit there sets aside the filters and the
 * chip. Otherwise the filters sent along narrow the parts, then the chosen chip does, and the rest
 * is sorted and cut into a page. Lists and counts start from sentParts at each request, so they
 * follow the orders as they change.
 */
import { TakeoutStatusCode } from '@/trade_common_plugin/feature/order/model/list/order_codes';
import { type Params, pageOf, serverApis } from '../shop';
import { EXPRESS_TYPE, hasNoCourier, isBeingMade, lastCall, type OrderPart, sentParts } from './fulfil_facts';
import { fulfilJson } from './fulfil_json';
import { isNamed } from './order_list';

type Test = (of: OrderPart) => boolean;

/**
 * The same test filters the list and gives the number beside the name.
 */
interface Chip {
  code: number;
  name: string;
  has: Test;
}

const isWaiting: Test = ({ part }) => part.doneAt === null;
/**
 * Goes by the last call of each pack. Such a part can also be waiting, so the counts of the chips
 * may overlap.
 */
const isUnderWay: Test = ({ part: { packs = [] } }) =>
  packs.some((pack) => lastCall(pack)?.state === TakeoutStatusCode.dispatching);

/** Below each tab; a tab opens on its first one. */
const CHIPS: Record<number, Chip[]> = {
  [EXPRESS_TYPE.delivery]: [
    { code: 91, name: '待发货', has: isWaiting },
    { code: 92, name: '配送中', has: isUnderWay },
    { code: 93, name: '配送异常', has: ({ part }) => hasNoCourier(part) },
  ],
  [EXPRESS_TYPE.pickup]: [
    { code: 71, name: '待自提', has: isWaiting },
    { code: 72, name: '已自提', has: (of) => !isWaiting(of) },
  ],
};
const OTHER_CHIPS: Chip[] = [
  { code: 96, name: '待发货', has: isWaiting },
  { code: 97, name: '已发货', has: (of) => !isWaiting(of) },
];

const UNDER_WAY = 200;
const RETURNED = 250;
const ONLINE_SHOP = 'KORVEX_ONLINE';

/** What a filter says, by its key; one that isn't sent restricts nothing. */
const FILTERS: Record<string, (wanted: Params, of: OrderPart) => boolean> = {
  express_type: (type, { part }) => EXPRESS_TYPE[part.way] === type,
  search_field: (text, { order }) => isNamed(order, text),
  start_time: (time, { order }) => order.at >= time,
  end_time: (time, { order }) => order.at <= time,
  // A part without an expected time counts as 0 here and as infinity below, so it falls out when
  // either limit is sent.
  delivery_start_time: (time, { part }) => (part.expectedAt ?? 0) >= time,
  delivery_end_time: (time, { part }) => (part.expectedAt ?? Number.POSITIVE_INFINITY) <= time,
  fulfill_status: (status, of) => isWaiting(of) === (status === UNDER_WAY),
  feedback_state: (state, { order }) => state === RETURNED && order.lines.some(({ returned }) => returned),
  // Both sides are compared as yes or no: an online order is one without a clerk, and a way other
  // than ALL or the online shop finds those with one.
  fulfill_sale_way: (way, { order }) => way === 'ALL' || (way === ONLINE_SHOP) === (order.clerkId === null),
  /** There are none but common ones. */
  order_type: (type) => type === 0,
  is_reminder_status: (isUrged, { part }) => (part.isUrged ?? false) === isUrged,
  picking_ticket_print_state: (state, { part }) => ((part.printed ?? 0) > 0 ? 1 : 0) === state,
  self_fetch_id: (id, { order, part }) => part.way === 'pickup' && order.storeId === id,
  produce_lpn_id: (id, { order, part }) => isBeingMade(part) && order.storeId === id,
  process_flag: (flag, { part }) => flag !== 1 || isBeingMade(part),
  warehouse_ids: (ids, { part }) => ids.length === 0 || ids.includes(part.warehouseId),
  shop_lpn_ids: (ids, { order }) => ids.length === 0 || ids.includes(order.storeId),
};

/** Who scans a ticket wants that order, whatever the tab lists. */
const numbered = (number: unknown) =>
  sentParts().filter(({ order, part }) => order.orderNo === number || part.fulfillNo === number);

const foundBy = (params: Params) => {
  // Only missing and null count as not sent: 0 and false are real values, 0 being the express_type
  // of express.
  const asked = Object.entries(FILTERS).filter(([key]) => params[key] !== undefined && params[key] !== null);
  return sentParts().filter((of) => asked.every(([key, isMet]) => isMet(params[key], of)));
};

/** By the time of the order, the latest first, unless the app says otherwise. */
function sorted(parts: OrderPart[], { sort, expected_delivery_time_sort }: Params) {
  const expected = ({ part }: OrderPart) => part.expectedAt ?? Number.POSITIVE_INFINITY;
  // Sorts in place; the array comes from a filter, so the orders table keeps its own order. The id
  // decides between orders of the same time.
  const inOrder = parts.sort((a, b) => b.order.at - a.order.at || b.order.id - a.order.id);
  if (sort === 1) return inOrder.reverse();
  // The sort below is stable, so parts expected at the same time keep the latest order first;
  // those without a time go to the end.
  if (!expected_delivery_time_sort) return inOrder;
  // Two without a time have an endless difference.
  return inOrder.sort((a, b) => (expected(a) === expected(b) ? 0 : expected(a) - expected(b)));
}

/**
 * The first of equals wins when the fullest tab is chosen, so it is delivery when nothing waits.
 */
const TABS = [EXPRESS_TYPE.delivery, EXPRESS_TYPE.pickup, EXPRESS_TYPE.express];
const waitingIn = (tab: number) =>
  sentParts().filter((of) => EXPRESS_TYPE[of.part.way] === tab && isWaiting(of)).length;

export default serverApis({
  'korvex.retail.trademanager.fulfillorder.search/1.0.0': (params) => {
    const named = numbered(params.search_field);
    const found = named.length > 0 ? named : foundBy(params);
    const chips = CHIPS[params.express_type] ?? OTHER_CHIPS;
    const chip = named.length === 0 && chips.find(({ code }) => code === params.quick_search);
    // The chip narrows only the rows; the counts below use found, so each chip shows how many it
    // would list.
    const rows = sorted(chip ? found.filter(chip.has) : found, params);
    return {
      total: rows.length,
      page_no: params.page_no,
      page_size: params.page_size,
      data: pageOf(rows, params, fulfilJson).items,
      quick_search: chips.map(({ code, name, has }) => ({
        code,
        name,
        total_count: found.filter(has).length,
      })),
      wait_ship_count: TABS.map((code) => ({ code, total_count: waitingIn(code) })),
    };
  },

  /** The tab with the most to do. */
  'korvex.retail.trademanager.search.tosendtab/1.0.0': () =>
    TABS.reduce((most, tab) => (waitingIn(tab) > waitingIn(most) ? tab : most)),
});
