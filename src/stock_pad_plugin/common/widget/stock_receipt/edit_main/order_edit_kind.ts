import type { GoodsColumn, GoodsRow } from '@/common_plugin/widget/goods_grid';
import type { SupplyReceiptBiz } from '@/stock_common_plugin/common/definition/receipt';
import type { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import type { Id } from '@/toolkit/model';
import type { Anchor, PageArguments } from '@/toolkit/page_container';
import type { Action, EffectContext } from '@/toolkit/page_store';
import type { ChangeDetail, StockReceiptCreateState } from '../create/stock_receipt_create_state';
import type { BottomBarState } from '../edit/bottom_bar_state';
import type { GoodsSelectProps } from '../goods_select/goods_select_state';
import type { LineStock } from '../line_stock';
import type { LineModel } from '../sku_select/sku_lines';
import type { AnyOrder, GoodsForOrder, LineOf, OrderOpening, ScanPresenter } from './order_edit_state';
import type { GoodsHeading, SecondaryGoods } from './secondary_goods';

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
export type OrderEditKind<Order extends AnyOrder> = OrderKind<Order> &
  (GoodsPicking<Order> | { [Field in keyof GoodsPicking<Order>]?: undefined });

/** A kind of order as the page sees it, whatever its header, lines and shop are. */
export type AnyKind = OrderEditKind<AnyOrder>;

interface OrderKind<Order extends AnyOrder> {
  /** For the tracking, and for the lists that show it once it is saved. */
  bizType: SupplyReceiptBiz;
  /** What the tracking calls it when goods come in or its header changes. Default: the same. */
  trackedBizType?: string;
  /**
   * Reads what the opener says, and makes the header of a new order. Only the popup that begins one has the shop by
   * then.
   */
  initState(args: PageArguments, shop?: Order['shop']): OrderOpening<Order['detail']>;
  /** Asks for settings, switches and rights. A saved order can need fewer of them. */
  init(isSaved?: boolean): Promise<Order['shop']>;
  /** What the order starts with: header and lines of a saved one. Also asked for new orders. */
  requestOrderDetail(order: Order, anchor: Anchor): Promise<StartingOrder<Order>>;

  /** The number of a new order, where the server gives it before it gets the lines. */
  numberOfNew?(order: Order): string | null;

  title(order: Order): string;
  buildBasicInfo(order: Order): string | StockReceiptEditBasicInfo[];
  /** The popup that asks what the order is about, before it is begun and behind "修改单据信息". */
  initReceiptView(order: Order, change: ChangeDetail<Order['detail']>): StockReceiptCreateState;
  /** Asks whether to take over what was changed in that popup; `order` is as it was before. With false it stays open. */
  confirmBasic?(order: Order, detail: Order['detail']): Promise<boolean>;
  /**
   * What another header changes in the rest of an order that is begun. Asked before the popup closes; null keeps it
   * open.
   */
  onModifyBasic?(order: Order, detail: Order['detail'], anchor: Anchor): Promise<StartingOrder<Order> | null>;
  /** Stands beside the header, before "修改单据信息". */
  headerLink?: OrderEditLink;
  /** Links below the header, the first one rightmost. */
  editActions?(order: Order): OrderEditLink[];
  /** Stands in place of the lines while there are none. Default: "请添加商品". */
  emptyTips?(order: Order): string;
  /** Asked again only when header, shop or the list itself has changed: other columns draw all lines anew. */
  initGoodsSegment(order: Order): GoodsColumn<LineOf<Order>>[];
  /** Headings for the lines and for a second table below them, whose goods follow from the lines. */
  sections?: { primary: GoodsHeading; secondary: SecondaryGoods<LineOf<Order>> };

  /** Tabs above the lines; the first has them all. */
  segments?(order: Order): readonly OrderSegment[] | null;
  /** The sum, and the buttons. Also asked for the sum of that panel. */
  bottomBar(order: Order): BottomBarState;

  /** Which new lines come in on top of the others. Default: none, they come at the end. */
  newLinesOnTop?: 'scanned' | 'all';
  /** As goods come in: asks for what they lack and nobody waits for. */
  onGoodsIn?(context: EffectContext<Order>, coming: GoodsForOrder): unknown;
  /** Takes the codes that are scanned. Without it the page refuses them aloud. */
  scanPresenter?: new () => ScanPresenter<Order>;

  /** Whether a line can be sent. Those that can't are mended first. */
  orderItemIsMatchCheck(order: Order, line: LineOf<Order>, isDraft: boolean): boolean;
  /** What else keeps the order from being sent, in words for the clerk. */
  checkGoods?(order: Order, isDraft: boolean): string | null;
  /**
   * Asks the clerk, or the host, whether an order that could be sent shall be; drafts go at once. Meanwhile nothing
   * comes in: what goes up is what he has confirmed.
   */
  confirm?(order: Order, anchor: Anchor): Promise<boolean>;
  /** Default: any line can be taken out. */
  removal?: Removal<LineOf<Order>>;
  /**
   * What an update of a saved order sends: what differs between its lines then and now. With it, what others have
   * changed meanwhile is shown before the order is finished. Kinds that send all their lines have none.
   */
  lineChanges?(saved: readonly LineOf<Order>[], now: readonly LineOf<Order>[]): readonly unknown[];
  /** What the header of the saved order says of its lines. In place of these it is asked for when there are thousands. */
  savedTotals?(order: Order): Promise<SavedTotals>;
  /**
   * Once the server has refused the order, where goods can run out: asks how much there is of them now. With the old
   * figures the clerk would take as much again. Nobody waits for it.
   */
  onRefused?(context: EffectContext<Order>): Promise<unknown>;
  /**
   * Sends the order with its `openRequests`, and answers with what to tell the clerk; null when he knows already. The
   * page then closes. The number that the server gives it is for `StockReceiptSubmitTracker.markNumber`.
   */
  createCommitRequest(order: Order, isDraft: boolean): Promise<string | null>;
}

/** How many lines there are, and how much they are together, in thousandths. */
export interface SavedTotals {
  kinds: number | null;
  amount: number | null;
}

/** A tab above the lines of an order. It keeps the lines that it has when it is chosen. */
export interface OrderSegment {
  key: string;
  title: string;
  /** Null for all. */
  lines: readonly OrderGoods[] | null;
}

/** How lines that cannot be sent leave an order, and what keeps them on it. */
export interface Removal<Line> {
  /** Why the last line stays, unless it is taken out where lines are mended. */
  last?: string;
  /** With it all stay, and "异常商品" only shows those that cannot be sent, with this text. */
  hint?(count: number): string;
  /** Whether a line is taken out, too, when this SKU is refused, as a product is with its material. */
  needs?(line: Line, skuId: Id): boolean;
  /** Whether "更新" takes over all lines that are to be mended, and closes their popup, also if some still are. */
  updatesAll?: boolean;
}

/**
 * What an order starts with. Its lines count as saved where `editType` is that of a saved order, unless
 * `originalItems` says which do. `secondaryList` are the goods of the second table as saved; others follow from the
 * lines. `bizBillNo` is that of a draft that is gone on with.
 */
export type StartingOrder<Order extends AnyOrder> = Partial<
  Pick<Order, 'detail' | 'goodsList' | 'secondaryList' | 'originalItems' | 'editType' | 'bizBillNo'>
>;

/** What a kind says besides when its goods are picked beside the order. */
export interface GoodsPicking<Order extends AnyOrder> extends LineStock<Order> {
  /** For which business goods are looked for. */
  abilityCode: StockAbilityCode;
  /** The class of its lines, which makes them of the goods that are picked. */
  lineModel: LineModel<LineOf<Order>>;
  /** Default: always. */
  showSelectPage?(order: Order): boolean;
  /** Adds to new lines what the panel of kinds shows of them besides stock and prices. */
  describeLines?(order: Order, lines: readonly LineOf<Order>[]): Promise<void>;
  /** Adds what lines need before they come in, by a tap or from that panel. When it fails they stay out. */
  completeLines?(order: Order, lines: readonly LineOf<Order>[]): Promise<void>;
  /**
   * What the picker says of its own. Asked anew with each change of the order. With `search: order.goodsSearch` a scan
   * is searched for while the caret stands in the search field.
   */
  picker?(order: Order): Omit<GoodsSelectProps, 'abilityCode' | 'goodsList' | 'onSpuSelect'>;
  /** Counts a tap in the line, a copy. Default: one more; a line that goes by its lots or serial numbers keeps to these. */
  countTap?(order: Order, line: LineOf<Order>): void;
  /** How much of a goods taps can count up to, in thousandths. */
  getMaxValue(order: Order, line: LineOf<Order>): number;
  /**
   * After a tap on a goods: goods with lots ask for them at once. `row` changes its line, as a cell does; `isNew` tells
   * whether the tap has brought it.
   */
  onSpuSelect?(
    order: Order,
    anchor: Anchor,
    line: LineOf<Order>,
    row: GoodsRow<LineOf<Order>>,
    isNew: boolean,
  ): unknown;
  /** The columns for the kinds of one goods, in the panel where they are counted. */
  convertSkuHeaderItem(order: Order, spu: GoodsSpuModel): GoodsColumn<LineOf<Order>>[];
  /** Stands there below the name of each kind. */
  skuSubText?(line: LineOf<Order>): string;
  /** The sum that stands there. `lines` are those of the panel; the order has them, too. Default: that of these alone. */
  skuDesc?(order: Order, lines: LineOf<Order>[]): string;
  /** Whether a line that the clerk has changed there comes in. Default: always. */
  isChosen?(line: LineOf<Order>): boolean;
  /** Whether the line that was counted last is marked, also a single one that comes from there. */
  marksCounted?: boolean;
  /** Why the lines of that panel cannot go into the order yet. */
  checkSkus?(lines: LineOf<Order>[]): string | null;
}
