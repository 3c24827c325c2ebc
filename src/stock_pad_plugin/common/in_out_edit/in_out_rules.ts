import type { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { Id } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';
import type { InOutWay } from '../definition/in_out_way';
import type { StockCodeAddState } from '../widget/stock_receipt/code_select/add_code';

/** A line of any order whose lots are edited as those of orders into and out of stock. */
export interface InOutLine extends OrderGoods {
  appLotCodes: InOutLotCode[];
  /** How many of the stock unit one of the unit holds that it is counted in. */
  readonly unitTimes: number;
}

/** Whose lots and serial numbers a clerk chooses. */
export interface ChoosingFor<Line> {
  line: Line;
  warehouseId: Id;
  /** All lines of the order. */
  goodsList: readonly Line[];
}

/** What orders out of stock say and allow, and what orders into it do. */
export interface InOutRules<Line extends InOutLine> {
  way: InOutWay;
  /** The most that a line can have, or one of its lots, in thousandths. */
  maxOf(line: Line, lot: InOutLotCode | null): number;
  /** Whether nothing is a quantity, too. */
  canBeNone?: boolean;
  /** What that most is called. */
  maxName: string;
  /** What a scan of more says; by default with how much that most is. */
  maxText?(what: '商品' | '批号'): string;
  /** How quantities are written; by default 24 is "24". */
  amountText?(thousandths: number): string;
  /** Stands below a quantity: "2.0箱=24.0个". */
  amountHint?(line: Line, lot: InOutLotCode | null): string | null;
  /** The lots to choose from. Default: all that the goods has in the warehouse. */
  queryLots?(choosing: ChoosingFor<Line>): Promise<InOutLotCode[]>;
  lotHint: string;
  lotHintSize?: number;
  /** How much there is of a lot, with its unit. */
  lotStockText(stock: string, unit: string): string;
  /** Lets the clerk type lots that are not there yet. */
  addLot?(choosing: ChoosingFor<Line>): StockCodeAddState<InOutLotCode>;
  serialTitle: string;
  /** Null when the clerk leaves them as they are. */
  chooseSerialNos(anchor: Anchor, choosing: ChoosingFor<Line>): Promise<string[] | null>;
}
