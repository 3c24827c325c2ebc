import type { ReactNode } from 'preact/compat';
import type { LinkedScrollGroup } from '@/toolkit/linked_scroll';
import type { Dispatch } from '@/toolkit/page_store';
import type { StockOrderList } from '../../../definition/order_display_action';
import type { BottomBarItem } from '../detail/bottom_bar';
import type { ListFilter } from '../list/list_filter';
import type { PageItem } from '../list/page_item';

/** What a page of the list is asked with: a search leaves most filters out. */
export interface ListRequest {
  readonly page: number;
  readonly nameOrNo: string | null;
  /** What the filters add. */
  readonly params: Readonly<Record<string, unknown>>;
}

interface ListLook {
  emptyText: string;
  filters: readonly ListFilter[];
  /** Default: true. */
  hasSearch?: boolean;
  /** The button for a new order; without the right to it, a tap still says why nothing happens. */
  bottomBar?: { title: string; enabled: boolean };
  /** Whether a new order begins as soon as the page opens. */
  startsNew?: boolean;
  /** For a page that stands above another one: an arrow back in place of the host's menu. */
  showBack?: boolean;
}

/** The order that is open beside the list. */
export interface OpenOrder<Order, Shop> {
  order: Order;
  shop: Shop;
  dispatch: Dispatch;
  /** Keeps all orders scrolled sideways to the same column. */
  sideways: LinkedScrollGroup;
}

/** The lines of an order that come page by page. */
export interface OrderLines<Order, Shop> {
  pageSize: number;
  /** Those that are there. */
  of(order: Order): readonly unknown[] | null;
  /** Whether they are as many as the header says. */
  areAll(order: Order): boolean;
  /** The order with one more page of them. */
  withPage(order: Order, pageNo: number, shop: Shop): Promise<Order>;
}

/**
 * All that is special about the page of one kind of stock orders: a list at the left, the chosen order at the right.
 * `orderDisplayPage` makes the page of it.
 */
export interface OrderDisplayKind<Row, Order, Shop> {
  title: string;
  /** Which saved orders it wants to hear of. */
  hears: StockOrderList;
  /** Rights, switches, and what the opener hands over. Without them nothing is shown. */
  init(args: object): Promise<Shop>;

  list(shop: Shop): ListLook;
  /** Stands above the list; asked for with each first page, which doesn't wait for it. */
  notice?(): Promise<string | null>;
  /** Whether a scanned code is searched for in the list. */
  searchesScans?: boolean;
  requestList(asked: ListRequest, shop: Shop): Promise<{ items: readonly Row[] | null }>;
  keyOf(row: Row): string;
  convertToPageItem(row: Row, shop: Shop): PageItem;
  /** The row of an order that has been changed on this page, such as approved. */
  refreshedRow?(row: Row, order: Order): Row;

  /** With the first page of its lines. */
  requestOrderDetail(row: Row, shop: Shop): Promise<Order>;
  /** Default: all lines come with the order. */
  lines?: OrderLines<Order, Shop>;
  /** Above the order, or with null where none is open. */
  detailTitle(order: Order | null, shop: Shop): string;
  convertDetail(open: OpenOrder<Order, Shop>): ReactNode;
  bottomBar?(order: Order, shop: Shop): readonly BottomBarItem[];
}
