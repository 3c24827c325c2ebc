import type { StockInfo } from '../../stock/model/stock_info';
import type { Goods } from './goods';

/** A lot in an order line. */
export interface OrderLotCode {
  lotCode: string | null;
  /** In units, not in thousandths. */
  appLotCodeAmount: number;
}

/** All that pages need to know of an order line, whatever kind of order it is in. */
export interface OrderGoods extends Goods {
  /** Tells two lines of one SKU apart. A copy of the line keeps it. */
  uniqueId: string;
  /** Where a kind of line has it, this is its name. */
  productName?: string | null;
  /** In thousandths of the unit that it is entered in. */
  appAmount: number;
  appLotCodes: OrderLotCode[];
  appSerialNos: string[];
  /** Stock and prices, where they are known. */
  appStockInfo?: StockInfo | null;
}

let lines = 0;

/** For `uniqueId`. A random id would take longer than reading the line, in an order of thousands. */
export const newLineId = () => `line ${++lines}`;
