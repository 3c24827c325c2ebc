import { currentStore } from '../organisation/stores';
import { type Params, refuse } from '../shop';
import { BUSINESS, directionOf } from './business';
import { billNoOf } from './first_stock_orders';
import { moveStock } from './move_stock';
import { requireNotReceived, withAnnouncedCosts, withSerialNos } from './notify_orders';
import { lineOfItem, linesAfter } from './order_lines';
import { reasons } from './reasons';
import { refuseLines } from './refused_lines';
import type { StockLine } from './stock_line';
import { ORDER_STATUS, orderInStore, type StockOrder, stockOrders } from './stock_orders';
import { timeOf } from './texts';

function stockLinesOf(order: StockOrder): StockLine[] {
  const direction = directionOf(order.business);
  return order.lines.map((line) => ({
    ...line,
    warehouseId: order.warehouseId,
    quantity: line.quantity * direction,
  }));
}

/** Of what was asked for, nothing may have been sent, and of that, nothing may have come. */
const canBeEmpty = ({ business }: StockOrder) =>
  business === BUSINESS.transferOut || business === BUSINESS.transferIn;

/** Moves the goods of an order, or names the lines that can't be moved. */
export function bookOrder(order: StockOrder) {
  if (order.lines.length === 0) refuse(400, '单据没有商品');
  order.lines = order.lines.flatMap((line) => withSerialNos(order.sourceOrderNo, line));
  const empty = order.lines.filter(
    ({ quantity }) => !(quantity > 0 || (quantity === 0 && canBeEmpty(order))),
  );
  refuseLines(empty.map((line) => ({ ...line, errorMsg: '数量必须大于0' })));
  moveStock(order, stockLinesOf(order));
  order.status = ORDER_STATUS.finished;
  writeOff(order);
}

/** What comes back damaged is lost at once, in an order of its own. */
function writeOff({ billNo, warehouseId, lines }: StockOrder) {
  const lost = lines.flatMap(({ lost = 0, skuId, lotCode, serialNo }) =>
    lost > 0 ? [{ skuId, lotCode: lotCode ?? null, serialNo: serialNo ?? null, quantity: lost }] : [],
  );
  if (lost.length === 0) return;
  const [reason] = reasons.rows.filter(({ business }) => business === BUSINESS.loss);
  const more = { warehouseId, sourceOrderNo: billNo, reason: reason?.id ?? null, lines: lost };
  createOrder(BUSINESS.loss, { commit_status: 1 }, more);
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

/** Leaves an order as a draft, hands it to a manager, or books it at once, as the app says. */
function submit(order: StockOrder, { commit_status, check }: Params): StockOrder {
  requireNotReceived(order);
  order.lines = withAnnouncedCosts(order);
  order.status = commit_status === 0 ? ORDER_STATUS.draft : ORDER_STATUS.waiting;
  if (order.status === ORDER_STATUS.waiting && !check) bookOrder(order);
  return order;
}

/** Makes an order of what the app sends. */
export function createOrder(business: number, params: Params, more: Partial<StockOrder> = {}): StockOrder {
  const id = stockOrders.nextId();
  const order = stockOrders.add({
    id,
    billNo: billNoOf(id),
    business,
    status: ORDER_STATUS.draft,
    warehouseId: Number(params.warehouse_id ?? currentStore().id),
    createdAt: Date.now(),
    businessTime: timeOf(params.business_time),
    reason: params.custom_type ?? null,
    remark: params.remark ?? null,
    photos: params.attachment_photos ?? [],
    sourceOrderNo: params.source_order_no ?? null,
    parentOrderNo: params.parent_order_no ?? null,
    vendorId: params.vendor_id ?? null,
    lines: (params.items ?? []).map(lineOfItem),
    ...more,
  });
  return submit(order, params);
}

/** Changes a saved order as the app says; the lines that it doesn't name stay. */
export function updateOrder(params: Params): StockOrder {
  const order = orderInStore(params);
  const { draft, refused } = ORDER_STATUS;
  if (order.status !== draft && order.status !== refused) refuse(400, '该单据当前状态不能修改，请刷新后重试');
  order.lines = linesAfter(order.lines, params.items ?? []);
  order.businessTime = timeOf(params.estimated_arrival_time ?? params.business_time) ?? order.businessTime;
  order.reason = params.custom_type ?? order.reason;
  order.remark = params.remark ?? order.remark;
  order.photos = params.attachment_photos ?? order.photos;
  order.vendorId = params.vendor_id ?? order.vendorId;
  return submit(order, params);
}
