import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { PageArguments } from '@/toolkit/page_container';
import type { Action } from '@/toolkit/page_store';
import type { ChangeDetail, StockReceiptCreateState } from '../create/stock_receipt_create_state';
import type { BottomBarState } from '../edit/bottom_bar_state';
import type { OrderEditState, OrderOpening, ScanPresenter } from './order_edit_state';

/** A label and its value in the header of an order. */
export interface StockReceiptEditBasicInfo {
  label: string;
  value: string;
  /** Makes the value a link. */
  action?: Action;
}

/** What can be done to the whole order, offered as a link. */
export interface OrderEditLink {
  title: string;
  action: Action;
}

/**
 * What one kind of stock order has of its own; `orderEditPage` does the rest. Each function gets the whole order as it
 * stands, and is asked again when that changes. The pre-check asks the same functions, with its copies of the lines.
 */
export interface OrderEditKind<Detail, Line extends OrderGoods, Shop> {
  /** Reads what the opener says, and makes the header of a new order. */
  initState(args: PageArguments): OrderOpening<Detail>;
  /** Asks for settings, switches and rights. */
  init(): Promise<Shop>;
  /** What the order starts with: header and lines of a saved one. Also asked for new orders. */
  requestOrderDetail?(order: OrderEditState<Detail, Line, Shop>): Promise<StartingOrder<Detail, Line>>;

  title(order: OrderEditState<Detail, Line, Shop>): string;
  buildBasicInfo(order: OrderEditState<Detail, Line, Shop>): string | StockReceiptEditBasicInfo[];
  /** The popup that asks what the order is about, before it is begun and behind "修改单据信息". */
  initReceiptView(
    order: OrderEditState<Detail, Line, Shop>,
    change: ChangeDetail<Detail>,
  ): StockReceiptCreateState;
  /** Offers "盘点模板" beside the header: the page's effects then take `OrderEditBasicAction.onSelectTemplate`. */
  showTemplate?: boolean;
  /** Links below the header, the first one rightmost. */
  editActions?(order: OrderEditState<Detail, Line, Shop>): OrderEditLink[];
  /** Asked again only when header, shop or the list itself has changed: other columns draw all lines anew. */
  initGoodsSegment(order: OrderEditState<Detail, Line, Shop>): GoodsColumn<Line>[];
  /** The sum, and the buttons. */
  bottomBar(order: OrderEditState<Detail, Line, Shop>): BottomBarState;

  /** Takes the codes that are scanned. Without it the page takes none. */
  scanPresenter?: new () => ScanPresenter<OrderEditState<Detail, Line, Shop>>;

  /** Whether a line can be sent. Those that can't are mended first. */
  orderItemIsMatchCheck(order: OrderEditState<Detail, Line, Shop>, line: Line): boolean;
  /** What else keeps the order from being sent, in words for the clerk. */
  checkGoods?(order: OrderEditState<Detail, Line, Shop>, isDraft: boolean): string | null;
  /** Sends the order, and answers with what to tell the clerk. */
  createCommitRequest(order: OrderEditState<Detail, Line, Shop>, isDraft: boolean): Promise<string>;
}

export type StartingOrder<Detail, Line extends OrderGoods> = Partial<
  Pick<OrderEditState<Detail, Line>, 'detail' | 'goodsList' | 'editType'>
>;
