import { bool, codeOf, id, int, model, modelOf, snakeKeys, text } from '@/toolkit/model';
import { DistType } from './order_codes';

export class PrintInfo extends model(
  'PrintInfo',
  snakeKeys({
    /** 1 once it was printed. */
    pickingTicketPrintState: int,
    pickingTicketPrintTimes: int,
  }),
) {}

/** How an order, or a part of it, gets to the buyer. */
export class FullFillOrder extends model(
  'FullFillOrder',
  snakeKeys({
    fulfillNo: text,
    warehouseName: text,
    /** 1 is soon too late, 2 is too late. */
    deliveryTimeout: int,
    deliveryDistance: text,
    realPay: int,
    distType: codeOf(DistType, DistType.unknown),
    orderNo: text,
    outNo: text,
    postFee: int,
    realDeliveryFeeReason: text,
    endTime: int,
    createdAt: int,
    fulfillStatusDesc: text,
    deliveryNo: text,
    warehouseId: id,
    lpnId: id,
    deliveryMemo: text,
    /** 1 when the buyer has asked where it is. */
    reminderStatus: int,
    printInfo: modelOf(() => PrintInfo),
    /** Parts of the order come from other warehouses, and have amounts of their own. */
    multiWarehouse: bool,
    fulfillTotalPayment: int,
  }),
) {}
