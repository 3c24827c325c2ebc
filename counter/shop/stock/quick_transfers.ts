import type { Id } from '../shop';
import { BUSINESS } from './business';
import { billNoOf } from './first_stock_orders';
import { TRANSFER_STATUS, type Transfer } from './first_transfers';
import { goods } from './goods';
import { moveStock } from './move_stock';
import { serialsInStock } from './serials';
import { lotsOf } from './stock_of';
import { ORDER_STATUS, type StockOrderLine, stockOrders } from './stock_orders';
import { askFor, taskKind } from './tasks';
import { transferOf } from './transfers';

/** What the sender takes from the shelf when nobody says which: the lots that expire first, any of the serial numbers. */
function picked(warehouseId: Id, skuId: Id, quantity: number): StockOrderLine[] {
  if (goods.get(skuId).kept === 'bySerialNo') {
    const taken = serialsInStock(warehouseId, skuId).slice(0, quantity / 1000);
    return taken.map(({ serialNo }) => ({ skuId, quantity: 1000, serialNo }));
  }
  let missing = quantity;
  const lines: StockOrderLine[] = [];
  for (const { lotCode, producedAt, expiresAt, quantity: there } of lotsOf(warehouseId, skuId)) {
    const taken = Math.min(there, missing);
    if (taken > 0) lines.push({ skuId, quantity: taken, lotCode, producedAt, expiresAt });
    missing -= taken;
  }
  return missing > 0 ? [...lines, { skuId, quantity: missing }] : lines;
}

function add(business: number, warehouseId: number, sourceOrderNo: string, lines: StockOrderLine[]) {
  const id = (stockOrders.rows.at(-1)?.id ?? 0) + 1;
  const [billNo, createdAt] = [billNoOf(id), Date.now()];
  return stockOrders.add({
    ...{ id, billNo, business, warehouseId, sourceOrderNo, createdAt },
    status: ORDER_STATUS.finished,
    lines,
  });
}

/** The goods leave one store and enter the other at once; both have an order of it. */
const book = taskKind('quick transfer', ({ billNo }) => {
  const transfer = transferOf(billNo);
  const { fromId, toId } = transfer;
  const lines = transfer.lines.flatMap(({ skuId, quantity }) => picked(fromId, skuId, quantity));
  const sent = add(BUSINESS.transferOut, fromId, billNo, lines);
  sent.toWarehouseId = toId;
  add(BUSINESS.transferIn, toId, billNo, lines);
  moveStock(sent, [
    ...lines.map((line) => ({ ...line, warehouseId: fromId, quantity: -line.quantity })),
    ...lines.map((line) => ({ ...line, warehouseId: toId })),
  ]);
  transfer.status = TRANSFER_STATUS.finished;
});

export function beginQuick(transfer: Transfer) {
  transfer.status = TRANSFER_STATUS.underWay;
  transfer.taskKey = book({ billNo: transfer.billNo }, true);
}

/** The server books it after some questions. What it can't book, the clerk sends by hand. */
export function goOn(transfer: Transfer) {
  if (transfer.status !== TRANSFER_STATUS.underWay) return;
  if (askFor({ task_key: transfer.taskKey })?.ok === false) transfer.status = TRANSFER_STATUS.toSend;
}
