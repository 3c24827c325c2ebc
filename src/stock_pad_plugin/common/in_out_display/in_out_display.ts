import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import type { StockInOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import type { StockInOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { StockInOutOrderItem } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_model';
import type { Anchor } from '@/toolkit/page_container';
import type { Dispatch } from '@/toolkit/page_store';
import type { BasicItemContent } from '../widget/stock_receipt/detail/basic';
import type { ListRequest } from '../widget/stock_receipt/display_main/order_display_kind';
import type { ListFilter } from '../widget/stock_receipt/list/list_filter';

export type Order = StockInOutOrderDetailModel;
export type Line = StockInOutOrderGoods;

/** What the clerk may do on the page. */
export type StockInOutOrderDetailPermission = Record<
  'create' | 'edit' | 'audit' | 'close' | 'revert',
  boolean
>;

export interface InOutDisplayShop {
  args: Record<string, unknown>;
  /** The shop of this tablet. */
  lpnId: number | bigint | null;
  isLotManageEnable: boolean;
  permission: StockInOutOrderDetailPermission;
}

interface NewOrder {
  title: string;
  /** For the host's tracking. */
  bizType: 'orderIn' | 'orderOut' | 'lossOut' | 'purchaseStorage';
  /** Whether the button is pale for a clerk without the right to it. */
  palesWithoutRight?: boolean;
  /** What he is told. Default: to ask a manager. */
  refusal?(): Promise<string | null>;
  open(anchor: Anchor): Promise<unknown>;
}

/** What differs between the pages of orders into and out of stock. */
export interface InOutDisplay {
  title: string;
  isStockIn: boolean;
  /** What an order is called that has moved its goods. Default: 已入库 or 已出库. */
  done?: string;
  emptyText: string;
  /** Which orders the server is asked for. */
  request?: Readonly<Record<string, unknown>>;
  /** Asks for a page of the list, where the server has another way for them. */
  requestList?(asked: ListRequest): Promise<{ items: readonly StockInOutOrderItem[] | null }>;
  /** The rights by their names; without a name nobody has it. */
  permissions: Partial<Record<keyof StockInOutOrderDetailPermission, string>>;
  filters(shop: InOutDisplayShop): readonly ListFilter[];
  /** Whether another page has opened it, for some of the orders only. */
  isForSome?(shop: InOutDisplayShop): boolean;
  /** How a new order begins. */
  create?: NewOrder;
  /** The page that edits an order. */
  editRoute?: string;
  contents(row: StockInOutOrderItem): { title: string; content: string | null }[];

  detailTitle(order: Order | null): string;
  basic(order: Order, dispatch: Dispatch): readonly (BasicItemContent | false)[];
  /** Counts the goods of an order. */
  summary(order: Order): string;
  /** Of goods in lots, only how much there is of all of them is shown. */
  addsUpLots?: boolean;
  /** The columns of its goods. Default: name, lots if the shop keeps any, quantity and price. */
  columns?(standard: readonly GoodsColumn<Line>[], dispatch: Dispatch): GoodsColumn<Line>[];
  /** Whether this page may change the order. Default: all. */
  canChange?(order: Order): boolean;
  /** Whether an order that waits for its review can be voided, too. */
  closesInReview?: boolean;
}
