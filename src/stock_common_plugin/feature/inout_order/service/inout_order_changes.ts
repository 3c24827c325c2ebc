import { sendOnce, stillOpen } from '@/common_plugin/service/send_once';
import { askUntilDone } from '@/common_plugin/utils/ask_until_done';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { eitherKeys, type Id, int, model, snakeKeys, text } from '@/toolkit/model';
import { postOrder } from '../../../common/service/post_order';
import { readBillNo } from '../../inout/model/bill_no';
import { InOutOrderStatus } from '../../inout/model/in_out_order_status';
import type {
  StockSyncReceivingOrderParamsModel,
  StockUpdateInoutOrderParamsModel,
} from '../model/inout_order_request';

type Json = Record<string, unknown>;

const AuditResult = model('AuditResult', eitherKeys(snakeKeys({ status: int, url: text, result: text })));
const AUDIT = { done: 10, failed: -1 };

/**
 * Waits for the end of an approval: null when the order is approved, else the address of a list of its bad lines, or
 * the failure itself.
 */
const queryAuditResult = (task_no: string | null, warehouse_id: Id | string | null) =>
  askUntilDone<string | ServiceError | null>(
    async () => {
      const path = 'korvex.retail.stock.order.query.audit.result/1.0.0';
      const read = (result: unknown) => AuditResult.fromJson(result);
      const { status, url, result } = await callServer(path, { task_no, warehouse_id }, read);
      if (status === AUDIT.done) return null;
      if (status !== AUDIT.failed) return undefined;
      return url || new ServiceError({ message: result ?? '异步任务查询超时，请重试' });
    },
    { times: 15, pause: 1000 },
  );

/** What changes orders into and out of stock on the server. */
export const inoutOrderChanges = {
  /** Saves or commits a saved order, with those of its lines that have changed. */
  updateInoutOrder: ({ openRequests, ...order }: StockUpdateInoutOrderParamsModel, items: readonly Json[]) =>
    postOrder(
      'korvex.retail.scm.update.inoutorder/1.0.0',
      { ...MapExt.camelToSnakeCase(order), items },
      (result) => text.required.read(result, 'the updated order'),
      { openRequests },
    ),

  /** Receives what a sale's return or a transfer brings. Gives the number of the new order, if the server names it. */
  syncCreateReceivingOrder: (
    { openRequests, ...order }: StockSyncReceivingOrderParamsModel,
    items: readonly Json[],
  ) =>
    postOrder(
      'korvex.retail.scm.create.syncreceiving/1.0.0',
      { ...MapExt.camelToSnakeCase(order), items },
      (result) => readBillNo(result) ?? '',
      { openRequests },
    ),

  /** Ends an order that has moved nothing yet: voids it, or sends it back to the clerk. */
  closeOrRefuse: (
    biz_bill_no: string,
    isClosed: boolean,
    warehouse_id: Id | string | null,
    { refuseReason = null as string | null } = {},
  ): Promise<void> =>
    callServer(
      'korvex.retail.stock.update.order.close.or.refuse/1.0.0',
      {
        biz_bill_no,
        warehouse_id,
        status: isClosed ? InOutOrderStatus.discard : InOutOrderStatus.rejected,
        refused_reason: isClosed ? null : refuseReason || null,
      },
      () => undefined,
    ),

  /**
   * Approves an order, and waits until the server has booked it. Gives null then, or the address of a list of the
   * lines that keep it from being approved.
   */
  async auditAccept(biz_bill_no: string, business_detail_type: number, warehouse_id: Id | string | null) {
    const path = 'korvex.retail.stock.order.agree.inout/1.0.0';
    const order = { biz_bill_no, warehouse_id, business_detail_type };
    const end = await sendOnce({ path, ...order }, async (idempotent_no) => {
      const taskNo = await callServer(path, { ...order, idempotent_no }, (result) =>
        text.read(result, 'the task of the approval'),
      );
      return queryAuditResult(taskNo, warehouse_id).catch(stillOpen);
    });
    if (end instanceof ServiceError) throw end;
    return end;
  },
};
