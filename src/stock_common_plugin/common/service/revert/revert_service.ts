import { callServer } from '@/qel_net_plugin';
import { codeOf, eitherKeys, type Id, model, snakeKeys, text } from '@/toolkit/model';
import { OrderErrorItems } from '../../../feature/stock/model/order_error_items';

/** How far the server is with taking an order back. */
export enum SupplyOrderRevertTaskStatus {
  processing = 5,
  success = 10,
  failed = -1,
  retry = -2,
  timeout = -999,
}

export class SupplyOrderRecertTaskStatusResponse extends model(
  'SupplyOrderRecertTaskStatusResponse',
  eitherKeys(
    snakeKeys({
      status: codeOf(SupplyOrderRevertTaskStatus).required,
      errorMessage: text,
      /** The copy of the order, where one was asked for. */
      bizBillNo: text,
    }),
  ),
  OrderErrorItems,
) {}

export interface SupplyOrderRevertCreateRequst {
  outBizBillNo: string;
  /** Makes a draft with the same lines, too. */
  copySelf: boolean;
  fromLpnId: Id | null;
}

export const SupplyOrderRevertService = {
  /** Begins to take an order out of stock back, and gives the key of the task. */
  revertOrder: ({ outBizBillNo, copySelf, fromLpnId }: SupplyOrderRevertCreateRequst) =>
    callServer(
      'korvex.retail.out.order.revert.create.task/1.0.0',
      { biz_bill_no: outBizBillNo, copy_self: copySelf, warehouse_id: fromLpnId },
      (result) => text.required.read(result, 'revert task'),
    ),

  queryTaskStatus: (task_key: string) =>
    callServer('korvex.retail.out.order.revert.query.task/1.0.0', { task_key }, (result) =>
      SupplyOrderRecertTaskStatusResponse.fromJson(result),
    ),
};
