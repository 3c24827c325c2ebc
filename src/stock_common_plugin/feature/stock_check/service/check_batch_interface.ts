/*
 * Describes the upload of a check as plain data and sends nothing itself: the check service hands
 * the result to the batch service, which starts the task with it. The items are the differences
 * between the saved and the current lines, split into parts, so a line that hasn't changed isn't
 * among them.
 */
import type { Id } from '@/toolkit/model';
import type { ProcessingDataInterface } from '../../../common/service/base_batch/processing_data_interface';
import { SupplyBatchUtil } from '../../../common/utils/batch/batch_query_util';
import { StockCheckType } from '../model/check_enum';
import type { CheckOrderGoods } from '../model/check_goods';
import { checkChanges } from './check_changes';

interface Options {
  /** The check has been created just now. */
  forCreate: boolean;
  /** The lines as the server has them. */
  savedLines?: readonly CheckOrderGoods[];
  remark?: string | null;
  templateNo?: string | null;
  warehouseId?: Id | null;
}

/** How the lines of a check go to the server in parts; `isFinished` books what was counted. */
export function StockCheckBatchCreateOrderProcessionDataInterface(
  biz_bill_no: string,
  isFinished: boolean,
  lines: readonly CheckOrderGoods[],
  { forCreate, savedLines = [], remark = null, templateNo = null, warehouseId = null }: Options,
): ProcessingDataInterface {
  // Both the task request and the item upload carry these, so they agree on the check and on
  // whether it finishes. A template number of "-" or an empty one goes out as null.
  const params = {
    biz_bill_no,
    check_finish: isFinished,
    type: StockCheckType.daily,
    remark,
    template_no: templateNo === '-' ? null : templateNo || null,
  };
  // The saved lines must come first in the diff: swapped, new lines would go out as removals.
  // Without saved lines, whatever was counted goes out as an addition.
  return {
    requestTaskIdApi: 'korvex.retail.stock.add.checkordersubmit/1.0.0',
    requestTaskIdParams: params,
    itemsUploadApi: 'korvex.retail.stock.check.add.orderitemsubmit/1.0.0',
    itemsUploadParams: { ...params, for_create: forCreate, warehouse_id: warehouseId },
    items: SupplyBatchUtil.spiltItems(checkChanges(savedLines, lines)),
    batchNoOf: String,
    itemsJsonEncode: false,
    itemsTaskIdKey: 'task_key',
    itemsStartKey: 'start',
    itemsFinishKey: 'finish',
    taskStatusApi: 'korvex.retail.stock.check.add.querytempstatus/1.0.0',
    taskIdQueryKey: 'task_key',
    queryTaskFailReasonApi: 'korvex.retail.stock.check.query.queryskuerror/1.0.0',
  };
}
