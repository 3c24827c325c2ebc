import { readDeclared } from '../../host/settings';
import { type Id, type Params, refuse } from '../shop';
import { createOrder } from './book_order';
import { BUSINESS } from './business';
import { TRANSFER_STATUS, type Transfer } from './first_transfers';
import { goods } from './goods';
import { totalOf } from './order_lines';
import { refuseLines } from './refused_lines';
import { serialsInStock } from './serials';
import { stockSwitches } from './settings';
import { lotsOf } from './stock_of';
import type { StockOrder, StockOrderLine } from './stock_orders';
import { timeOf } from './texts';
import { sentOf, transfers } from './transfers';

const { toSend, toReceive, finished } = TRANSFER_STATUS;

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

function requireStatus(transfer: Transfer, status: number) {
  if (transfer.status !== status) refuse(400, '该单据当前状态不能操作，请刷新后重试');
}

const parcelOf = ({ logistics_type: type, ...params }: Params) =>
  type === 1
    ? {
        type,
        companyId: String(params.logistics_company_id),
        companyName: params.logistics_company_name,
        number: params.logistics_order_no,
      }
    : null;

/** The goods leave the sender: what the app says, or else all that was asked for. */
export function sendTransfer(transfer: Transfer, params?: Params): StockOrder {
  requireStatus(transfer, toSend);
  const { fromId, toId: toWarehouseId, billNo: sourceOrderNo } = transfer;
  const warehouseId = Number(params?.warehouse_id ?? fromId);
  const sent = createOrder(BUSINESS.transferOut, params ?? {}, {
    ...{ warehouseId, toWarehouseId, sourceOrderNo },
    businessTime: timeOf(params?.sending_goods_time),
    ...(!params && {
      lines: transfer.lines.flatMap(({ skuId, quantity }) => picked(warehouseId, skuId, quantity)),
    }),
  });
  transfer.status = toReceive;
  transfer.parcel = params ? parcelOf(params) : null;
  transfer.remark = params?.remark ?? transfer.remark ?? null;
  // Where nobody confirms that they have come, they are there at once.
  if (!stockSwitches.transferInNeedConfirm.value) receiveTransfer(transfer);
  return sent;
}

/** Of each SKU no more comes than has left, and no less, unless the shop allows that. */
function requireSent(received: readonly StockOrderLine[], sent: readonly StockOrderLine[]) {
  const amountIn = (lines: readonly StockOrderLine[], skuId: Id) =>
    totalOf(lines.filter((line) => line.skuId === skuId));
  const missing = (skuId: Id) => amountIn(sent, skuId) - amountIn(received, skuId);
  const tooMany = received.filter(({ skuId }) => missing(skuId) < 0);
  refuseLines(tooMany.map((line) => ({ ...line, errorMsg: '入库数量大于出库数量' })));
  const tooFew = readDeclared('SUPPLY/allot_discrepancy_config')
    ? []
    : sent.filter(({ skuId }) => missing(skuId) > 0);
  refuseLines(tooFew.map((line) => ({ ...line, errorMsg: '入库数量小于出库数量' })));
}

/** The goods come to the receiver: what the app says, or else all that was sent. */
export function receiveTransfer(transfer: Transfer, params?: Params): StockOrder {
  requireStatus(transfer, toReceive);
  const sent = sentOf(transfer)?.lines ?? [];
  const received = createOrder(BUSINESS.transferIn, params ?? {}, {
    ...{ warehouseId: Number(params?.warehouse_id ?? transfer.toId), sourceOrderNo: transfer.billNo },
    ...(!params && { lines: sent.map((line) => ({ ...line })) }),
  });
  requireSent(received.lines, sent);
  transfer.status = finished;
  return received;
}

/** The sender has his goods back, and can send them anew. */
export function revertTransfer({ business, sourceOrderNo }: StockOrder) {
  const transfer = transfers.rows.find(({ billNo }) => billNo === sourceOrderNo);
  if (business !== BUSINESS.transferOut || !transfer) return;
  requireStatus(transfer, toReceive);
  transfer.status = toSend;
}
