import { TRANSFER_STATUS, type Transfer } from './first_transfers';
import { receiveTransfer, sendTransfer } from './move_transfer';
import { askFor, taskKind } from './tasks';
import { transferOf } from './transfers';

const { toSend, toReceive, underWay } = TRANSFER_STATUS;

/** The goods leave one store and enter the other at once; both have an order of it. */
const book = taskKind('quick transfer', ({ billNo }) => {
  const transfer = transferOf(billNo);
  transfer.status = toSend;
  sendTransfer(transfer);
  if (transfer.status === toReceive) receiveTransfer(transfer);
});

export function beginQuick(transfer: Transfer) {
  transfer.status = underWay;
  transfer.taskKey = book({ billNo: transfer.billNo }, true);
}

/** The server books it after some questions. What it can't book, the clerk sends by hand. */
export function goOn(transfer: Transfer) {
  if (transfer.status !== underWay) return;
  if (askFor({ task_key: transfer.taskKey })?.ok === false) transfer.status = toSend;
}
