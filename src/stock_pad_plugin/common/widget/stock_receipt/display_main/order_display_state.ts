import { type Loaded, type LoadedPages, loads, loadsPages, opensRow } from '@/common_plugin/load';
import { KQRefreshController } from '@/qelkitplugins_ui';
import { LinkedScrollGroup } from '@/toolkit/linked_scroll';
import { ListPosition } from '@/toolkit/long_list';
import { actionTypes, copyWith, type EffectContext, payload, reducerTable } from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';
import type { ListFilter } from '../list/list_filter';
import type { ListRequest, OrderDisplayKind } from './order_display_kind';

/** What the list shows: the orders that the filters let through, or those that a text finds. */
export interface ListAsked {
  readonly nameOrNo: string | null;
  readonly filters: readonly ListFilter[];
}

export interface OrderDisplayState<Row, Order, Shop> {
  shop: Loaded<object, Shop>;
  list: LoadedPages<ListAsked | null, Row, { items: readonly Row[] | null }>;
  position: ListPosition;
  order: Loaded<Row | null, Order>;
  /** From the first letter until "取消", or until the orders are asked for without a search. */
  isSearching: boolean;
  /** What stands in the search bar. */
  search: TextEditingController;
  notice: string | null;
  sideways: LinkedScrollGroup;
  /** The lines of the open order, and how many pages of them are there. */
  lineList: { readonly refresh: KQRefreshController; pageNo: number };
}

export const OrderListAction = actionTypes('OrderListAction', {
  /** Lets the user choose below the entry of a filter. */
  filter: payload<{ filter: ListFilter; entry: Element }>(),
  search: payload<boolean>(),
  submitSearch: payload<string>(),
  cancelSearch: payload(),
  askForNotice: payload(),
  notice: payload<string | null>(),
  loadMoreLines: payload(),
});

const requestOf = ({ nameOrNo, filters }: ListAsked, page: number): ListRequest => ({
  page,
  nameOrNo,
  params: Object.assign(
    {},
    ...filters.map((filter) => (nameOrNo === null ? filter.params() : filter.searchParams?.())),
  ),
});

/** What the page of a kind of orders loads: the shop's settings, then the list, then an order. */
export function orderLoaders<Row, Order, Shop>(kind: OrderDisplayKind<Row, Order, Shop>) {
  type Context = EffectContext<OrderDisplayState<Row, Order, Shop>>;
  const shop = loads('shop', (_: Context, args: object) => kind.init(args));
  const list = loadsPages('list', {
    ask({ state, dispatch }: Context, asked: ListAsked, page) {
      if (page === 1) {
        void dispatch(OrderListAction.askForNotice());
        // Half a word would keep their place empty.
        if (asked.nameOrNo === null) dispatch(OrderListAction.search(false));
      }
      return kind.requestList(requestOf(asked, page), state.shop.value as Shop);
    },
    keyOf: (row: Row) => kind.keyOf(row),
    searched: 'nameOrNo',
  });
  const order = opensRow('order', list, {
    ask: ({ state }: Context, row) => kind.requestOrderDetail(row, state.shop.value as Shop),
  });
  return { shop, list, order };
}

export type OrderLoaders<Row, Order, Shop> = ReturnType<typeof orderLoaders<Row, Order, Shop>>;

export const initialState = <Row, Order, Shop>(
  { shop, list, order }: OrderLoaders<Row, Order, Shop>,
  args: object,
): OrderDisplayState<Row, Order, Shop> => ({
  shop: shop.initial(args) as Loaded<object, Shop>,
  list: list.idle(),
  position: new ListPosition(),
  order: order.initial(),
  isSearching: false,
  search: new TextEditingController(),
  notice: null,
  sideways: new LinkedScrollGroup(),
  lineList: { refresh: new KQRefreshController(), pageNo: 1 },
});

export const orderListReducers = reducerTable<OrderDisplayState<unknown, unknown, unknown>>()
  .on(OrderListAction.search, (state, isSearching) =>
    state.isSearching === isSearching ? state : copyWith(state, { isSearching }),
  )
  .on(OrderListAction.notice, (state, notice) => copyWith(state, { notice }));
