/*
 * Describes the upload of a receipt of a purchase as data: the header, the changed items in
 * portions, the names of the calls and the keys for following the task. It sends nothing itself;
 * SupplyBatchService.startBatchTask takes the result and runs it.
 */
import type { ProcessingDataInterface } from '../../../common/service/base_batch/processing_data_interface';
import { SupplyBatchUtil } from '../../../common/utils/batch/batch_query_util';
import type { PurchaseInOrderDetailModel } from '../model/purchase_in_order';
import type { PurchaseInOrderGoods } from '../model/purchase_in_order_goods';
import { PurchaseInOrderCommitRequest } from '../model/purchase_in_request';
import { PurchaseInItemCommitRequest } from '../model/purchase_in_request_goods';
import { purchaseInChanges } from './purchase_in_changes';

/** How a receipt of a purchase goes to the server in parts. */
export function PurchaseInOrderBatchProcessing(
  order: PurchaseInOrderDetailModel,
  saved: readonly PurchaseInOrderGoods[],
  current: readonly PurchaseInOrderGoods[],
  isDraft: boolean,
  check: boolean,
): ProcessingDataInterface {
  const header = PurchaseInOrderCommitRequest(order, isDraft, check);
  // Without prices, a change of the price alone gives no item, and lines that are replaced are not
  // refused for an unknown cost. A new produce date of goods with a shelf life gives a removal and
  // an addition.
  const items = purchaseInChanges(saved, current, PurchaseInItemCommitRequest, { withPrices: false });
  // The bill number picks both calls together, so that the task and its items are either of an
  // update or of a creation.
  return {
    requestTaskIdApi: order.bizBillNo
      ? 'korvex.retail.scm.update.outinsubmitorder/1.0.0'
      : 'korvex.retail.stock.create.receivingorder/1.0.0',
    requestTaskIdParams: header,
    itemsUploadApi: order.bizBillNo
      ? 'korvex.retail.scm.update.outinsubmititem/1.0.0'
      : 'korvex.retail.stock.create.receivingitems/1.0.0',
    itemsUploadParams: header,
    items: SupplyBatchUtil.spiltItems(items),
    itemTaskIdKey: 'task_id',
    areItemsNumbered: true,
    batchNoOf: String,
    itemsJsonEncode: false,
    itemsTaskIdKey: 'task_key',
    itemsStartKey: 'started',
    itemsFinishKey: 'finish',
    taskStatusApi: 'korvex.retail.stock.biz.goodsapply.api.task/1.0.0/status',
    taskIdQueryKey: 'task_id',
    queryTaskFailReasonApi: 'korvex.retail.stock.receiving.erroritem/1.0.0/query',
  };
}
