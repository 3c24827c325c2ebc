/*
 * Keeps the transfers and finds the stock orders that carried them out. The two are linked only by
 * the number of the transfer, which an order holds as `sourceOrderNo`.
 */
import { records, refuse } from '../shop';
import { BUSINESS } from './business';
import { firstTransfers, type Transfer } from './first_transfers';
import { ORDER_STATUS, type StockOrder, stockOrders } from './stock_orders';

export const transfers = records<Transfer>('transfers', () => firstTransfers());

export const transferOf = (billNo: string) =>
  transfers.rows.find((transfer) => transfer.billNo === billNo) ?? refuse(404, `没有找到调拨单 ${billNo}`);

/**
 * The latest finished order counts. A reverted one is passed over, so its transfer reads as not
 * moved, with undefined as the result.
 */
const movedBy =
  (business: number) =>
  (transfer: Transfer): StockOrder | undefined =>
    stockOrders.rows.findLast(
      (order) =>
        order.sourceOrderNo === transfer.billNo &&
        order.business === business &&
        order.status === ORDER_STATUS.finished &&
        !order.isReverted,
    );

/** What has left the sender, and what has come to the receiver. */
export const sentOf = movedBy(BUSINESS.transferOut);
export const receivedOf = movedBy(BUSINESS.transferIn);
