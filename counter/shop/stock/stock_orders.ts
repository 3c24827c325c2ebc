import { type Id, type Params, records, refuse } from '../shop';
import { firstStockOrders } from './first_stock_orders';

/** How far an order is, as the server numbers it. */
export const ORDER_STATUS = { finished: 0, draft: 6, waiting: 7, refused: 8, closed: 9 } as const;

export interface StockOrderLine {
  skuId: Id;
  /** In thousandths, never negative. */
  quantity: number;
  /** Each lot and each serial number of a SKU is a line of its own. */
  lotCode?: string | null;
  serialNo?: string | null;
  producedAt?: number | null;
  expiresAt?: number | null;
  remark?: string | null;
  /** With tax, for one of the stock unit, in fen; null when nobody has said so. */
  cost?: number | null;
  /** The name of the unit that it was ordered in, where that isn't the stock unit. */
  orderUnit?: string | null;
  /** How much of what a customer brought back is damaged, and written off. */
  lost?: number;
  /** Of a check: what the books said when it was counted. */
  booked?: number | null;
  /** Of a check: it is in there, but nobody has said how much there is. */
  isUncounted?: boolean;
}

/** An order into or out of stock, of any kind. */
export interface StockOrder {
  id: number;
  billNo: string;
  /** One of `BUSINESS`. */
  business: number;
  status: number;
  warehouseId: number;
  /** The store that a transfer goes to. */
  toWarehouseId?: number | null;
  createdAt: number;
  /** When it counts; the time of its making when nobody says otherwise. */
  businessTime?: number | null;
  vendorId?: number | null;
  parentOrderNo?: string | null;
  auditedAt?: number | null;
  /** Why, as one of the shop's reasons. */
  reason?: number | null;
  remark?: string | null;
  photos?: string[];
  /** What announced the goods. */
  sourceOrderNo?: string | null;
  refusedReason?: string | null;
  /** The template that a check began with. */
  templateNo?: string | null;
  /** Its goods have gone back to where they were. */
  isReverted?: boolean;
  lines: StockOrderLine[];
}

export const stockOrders = records<StockOrder>('stock_orders', () => firstStockOrders());

export const stockOrderOf = (billNo: string) => stockOrders.rows.find((order) => order.billNo === billNo);

/** The order of a number; the server refuses the call when there is none. */
export const getStockOrder = (billNo: string) =>
  stockOrderOf(billNo) ?? refuse(404, `没有找到单据 ${billNo}`);

/** Refuses a request that names another store, or none. */
export function requireStore({ warehouse_id }: Params, warehouseId: Id) {
  if (String(warehouse_id) !== String(warehouseId)) refuse(400, `单据不属于门店 ${warehouse_id}`);
}

/** The order of a request that says where it stands. */
export function orderInStore(params: Params): StockOrder {
  const order = getStockOrder(params.biz_bill_no);
  requireStore(params, order.warehouseId);
  return order;
}
