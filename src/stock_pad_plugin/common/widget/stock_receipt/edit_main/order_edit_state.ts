import type { Loaded } from '@/common_plugin/load';
import { OpenRequests } from '@/common_plugin/service/open_requests';
import { GoodsState } from '@/common_plugin/widget/goods_grid';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import { actionTypes, copyWith, type EffectContext, payload, reducerTable } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../definition/stock_receipt_order_edit_type';
import { GoodsSearch } from '../goods_select/goods_search';
import type { LineStock } from '../line_stock';
import { ScanQueue } from '../scan/scan_queue';
import { TileStock } from './tile_stock';

/** What the opener of an order page says. */
export interface OrderOpening<Detail> {
  /** Default: a new order. */
  editType?: StockReceiptOrderEditType;
  /** The order to edit, or to copy. */
  bizBillNo?: string | null;
  detail: Detail;
}

export interface ScanPresenter<Order = AnyOrder> {
  search(code: string, context: EffectContext<Order>): Promise<void>;
}

/**
 * An order while it is edited. All that the page shows follows from it: change it, and title, header, columns, sum and
 * marks are those of the new one.
 */
export class OrderEditState<Detail, Line extends OrderGoods, Shop> {
  editType: StockReceiptOrderEditType;
  bizBillNo: string | null;
  /** The header: date, reason, remark … */
  detail: Detail;
  /** Settings, switches and rights of the shop. They are there before anything can be edited. */
  declare shop: Shop;
  /** The lines as saved: an update sends what differs. */
  originalItems: Line[] = [];
  /** The table of the lines. */
  goods = new GoodsState<Line>([]);
  /** What its columns were made for. */
  columnsFor: readonly unknown[] = [];
  /** A second table, for kinds that have one: `secondaryListOf` reads its lines as they follow from the others. */
  secondaryGoods = new GoodsState<Line>([]);
  /** What these were made for; null for saved ones, which belong to the lines that come with them. */
  secondaryFor?: string | null;

  /** Whether all that the order starts with is there. */
  declare start: Loaded<unknown, true>;
  declare setReady: () => void;
  /** Ends when it is. */
  readonly ready = new Promise<void>((resolve) => {
    this.setReady = resolve;
  });
  /** What was sent of it, and nobody knows how that has ended. Whatever books it gets them. */
  readonly openRequests = new OpenRequests();
  scanPresenter: ScanPresenter | null = null;
  readonly scans = new ScanQueue();
  /** What its kind says of stock and prices. */
  lineStock: LineStock<never> = {};
  readonly tileStock = new TileStock();
  /** The search field of the goods beside the order, where a kind lets scans into it. */
  readonly goodsSearch = new GoodsSearch();
  /** The tab that is shown; null for the first one. */
  segment: string | null = null;

  /** Above the order, where copies of some lines are edited: puts these among the others. */
  amongOthers?(copies: Line[]): Line[];

  constructor(opening: OrderOpening<Detail>) {
    this.editType = opening.editType ?? StockReceiptOrderEditType.create;
    this.bizBillNo = opening.bizBillNo || null;
    this.detail = opening.detail;
  }

  /** Before an order is begun, only the popup that asks what it is about has it. */
  get isBegun(): boolean {
    return !!this.start;
  }

  get goodsList(): Line[] {
    return this.goods.items;
  }
  set goodsList(items: Line[]) {
    this.goods = copyWith(this.goods, { items });
  }

  get secondaryList(): readonly Line[] {
    return this.secondaryGoods.items;
  }
  set secondaryList(items: readonly Line[]) {
    this.secondaryGoods = copyWith(this.secondaryGoods, { items: [...items] });
    this.secondaryFor = null;
  }

  /** All lines of the order, also for a popup or panel that has only some of them: no serial number goes in twice. */
  get allLines(): Line[] {
    return this.amongOthers?.(this.goodsList) ?? this.goodsList;
  }
}

/** An order of whatever kind. */
export type AnyOrder = OrderEditState<unknown, OrderGoods, unknown>;

export type LineOf<Order extends AnyOrder> = Order['goodsList'][number];

/** The lines of an order, with copies in place of those that they are of. */
export function withCopies<Line extends OrderGoods>(lines: readonly Line[], copies: readonly Line[]): Line[] {
  const ids = new Set(copies.map(({ uniqueId }) => uniqueId));
  return [...copies, ...lines.filter(({ uniqueId }) => !ids.has(uniqueId))];
}

export interface GoodsForOrder {
  goodsList: OrderGoods[];
  /** A line is marked, and comes into view: its goods was tapped or scanned. Of several only scanned ones are. */
  isNonSpec?: boolean;
  isScanned?: boolean;
  /** It comes so long after its tap that the clerk may be aiming at another line. */
  isLate?: boolean;
}

export const OrderEditAction = actionTypes('OrderEditAction', {
  /** Changes fields of the order: `update({ detail, goodsList })`. */
  update: payload<Partial<AnyOrder>>(),
  /** The one way for goods to come in. A line that is on the order already is replaced. */
  insertOrUpdateList: payload<GoodsForOrder>(),
  /** A goods was tapped in the picker. */
  onSpuSelect: payload<GoodsSpuModel>(),
  /** A code was scanned that stands for several kinds of a goods. */
  onSpuScan: payload<GoodsSpuModel>(),
  /** Shows the lines that another tab has now. */
  showSegment: payload<string>(),
  /** Asks before the edits are lost. */
  leave: payload(),
});

/** What the header asks of the page. */
export const OrderEditBasicAction = actionTypes('OrderEditBasicAction', {
  onModifyBasic: payload(),
  /** Shows the photos with these addresses. */
  viewAttachment: payload<readonly string[]>(),
});

export const orderEditReducers = reducerTable<AnyOrder>().on(OrderEditAction.update, copyWith);
