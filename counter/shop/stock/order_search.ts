/*
 * Answers the two searches for stock orders, one with counts per status and one with just a page.
 * Both go through `search`, which filters the stored orders with `isWanted`, sorts them, and
 * applies the wanted status last, to the page alone. Requests for manufacturing orders leave for
 * `searchManufacture` before that.
 */
import { type Params, pageOf, serverApis } from '../shop';
import { BUSINESS, directionOf } from './business';
import { searchManufacture } from './manufacture_json';
import { orderRow } from './order_json';
import { among, isBetween, isNamed } from './search_words';
import { ORDER_STATUS, type StockOrder, stockOrders } from './stock_orders';

/** What the lists ask for: orders into stock, out of it, and those that make goods. */
const ORDER_TYPE = { in: 2, out: 4, manufacture: 9 };

/** All but the status: the counts tell of the other ones, too. */
function isWanted(order: StockOrder, params: Params) {
  const { order_types, order_type, stock_in_type, stock_out_types, custom_type, vendor_id, name_or_no } =
    params;
  // A filter that is missing falls back to the order's own value and so matches. The comparison is
  // strict: a `custom_type` of '401' would not find the reason 401.
  const { business } = order;
  const type = directionOf(business) > 0 ? ORDER_TYPE.in : ORDER_TYPE.out;
  return (
    business !== BUSINESS.check &&
    among(order_types ?? (order_type ? [order_type] : []), type) &&
    (stock_in_type ?? business) === business &&
    among(stock_out_types, business) &&
    (custom_type ?? order.reason) === order.reason &&
    (vendor_id ?? order.vendorId) === order.vendorId &&
    isBetween(order.createdAt, params) &&
    isNamed(order, name_or_no ?? '')
  );
}

/** The orders that a list asks for, the latest first. */
function search(params: Params) {
  // `filter` makes a new array, so sorting does not disturb the stored rows. Orders of the same
  // moment are put by id, the higher one first.
  const found = stockOrders.rows
    .filter((order) => isWanted(order, params))
    .sort((one, other) => other.createdAt - one.createdAt || other.id - one.id);
  const countOf = (wanted: number) => found.filter(({ status }) => status === wanted).length;
  const shown = found.filter(({ status }) => among(params.status, status));
  return { countOf, page: pageOf(shown, params, orderRow) };
}

export default serverApis({
  'korvex.retail.stock.manufacture.search.with.status/1.0.0/num': (params) => {
    // This has to come first, since `isWanted` sorts orders into 2 or 4 only and would never match
    // a 9.
    if (params.order_type === ORDER_TYPE.manufacture) return searchManufacture(params);
    const { countOf, page } = search(params);
    return {
      draftNum: countOf(ORDER_STATUS.draft),
      checkNum: countOf(ORDER_STATUS.waiting),
      refuseNum: countOf(ORDER_STATUS.refused),
      finishedNum: countOf(ORDER_STATUS.finished),
      closedNum: countOf(ORDER_STATUS.closed),
      data: page.items,
      paginator: page.paginator,
    };
  },

  'korvex.retail.product.search.order.api/1.0.0/search': (params) => search(params).page,
});
