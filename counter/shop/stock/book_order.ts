import { currentStore } from '../organisation/stores';
import { type Params, refuse } from '../shop';
import { BUSINESS, directionOf } from './business';
import { billNoOf } from './first_stock_orders';
import { goods } from './goods';
import { moveStock } from './move_stock';
import { refuseLines } from './refused_lines';
import { stockSwitches } from './settings';
import type { StockLine } from './stock_line';
import { ORDER_STATUS, type StockOrder, type StockOrderLine, stockOrders } from './stock_orders';
import { amountOf } from './texts';

const timeOf = (date: unknown) => (date ? new Date(`${date}T00:00`).getTime() : null);

/** A line as the app sends it. */
export const lineOfItem = (item: Params): StockOrderLine => ({
  skuId: goods.find(item.sku_id)?.id ?? item.sku_id,
  quantity: amountOf(item.stock_num_str ?? item.stock_out_num_str),
  lotCode: item.lot_code ?? null,
  serialNo: item.serial_no ?? null,
  producedAt: timeOf(item.produce_date_str),
  expiresAt: timeOf(item.expiry_date_str),
  remark: item.remark ?? null,
});

function stockLinesOf(order: StockOrder): StockLine[] {
  const direction = directionOf(order.business);
  const here = order.lines.map((line) => ({
    ...line,
    warehouseId: order.warehouseId,
    quantity: line.quantity * direction,
  }));
  const { toWarehouseId } = order;
  // Where the receiver confirms, he takes the goods in by an order of his own.
  if (!toWarehouseId || stockSwitches.transferInNeedConfirm.value) return here;
  return [
    ...here,
    ...here.map((line) => ({ ...line, warehouseId: toWarehouseId, quantity: -line.quantity })),
  ];
}

/** Moves the goods of an order, or names the lines that can't be moved. */
export function bookOrder(order: StockOrder) {
  if (order.lines.length === 0) refuse(400, '单据没有商品');
  const empty = order.lines.filter(({ quantity }) => !(quantity > 0));
  refuseLines(empty.map((line) => ({ ...line, errorMsg: '数量必须大于0' })));
  moveStock(order, stockLinesOf(order));
  order.status = ORDER_STATUS.finished;
}

/** Moves the goods of a finished order back. */
export function revertOrder(order: StockOrder) {
  if (order.status !== ORDER_STATUS.finished) refuse(400, '单据未完成，无法撤回');
  if (order.isReverted) refuse(400, '该单据已撤回一次，无法再撤回');
  moveStock(
    order,
    stockLinesOf(order).map((line) => ({ ...line, quantity: -line.quantity })),
  );
  order.isReverted = true;
}

/** Makes an order of what the app sends: a draft, one that a manager reviews first, or one that is booked at once. */
export function createOrder(business: number, params: Params, more: Partial<StockOrder> = {}): StockOrder {
  const status = params.commit_status === 0 ? ORDER_STATUS.draft : ORDER_STATUS.waiting;
  const id = (stockOrders.rows.at(-1)?.id ?? 0) + 1;
  const order = stockOrders.add({
    id,
    billNo: billNoOf(id),
    business,
    status,
    warehouseId: Number(params.warehouse_id ?? currentStore().id),
    createdAt: Date.now(),
    reason: params.custom_type ?? null,
    remark: params.remark ?? null,
    photos: params.attachment_photos ?? [],
    sourceOrderNo: params.source_order_no ?? null,
    lines: (params.items ?? []).map(lineOfItem),
    ...more,
  });
  if (status === ORDER_STATUS.waiting && !params.check) bookOrder(order);
  return order;
}

export const isTransfer = ({ business }: StockOrder) => business === BUSINESS.transferOut;
