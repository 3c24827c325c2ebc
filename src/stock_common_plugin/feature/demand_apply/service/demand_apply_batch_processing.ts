/*
 * Turns an edited application into the description of a batch upload and sends nothing itself.
 * Saved and current lines are compared, the differences become camelCase items, and
 * SupplyBatchUtil splits these for sending. The result joins the items with the header, the paths
 * to call and the keys under which the answers hold task ids and states. The header must be the
 * same in the request for a task and in the upload of items, so it is built once.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type { ProcessingDataInterface } from '../../../common/service/base_batch/processing_data_interface';
import {
  SupplyBatchDiffManager,
  type SupplyBatchOperateType,
} from '../../../common/utils/batch/batch_diff_manager';
import { SupplyBatchUtil } from '../../../common/utils/batch/batch_query_util';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { DemandApplyOrderDetail } from '../model/demand_apply_order_detail';
import type { DemandApplyOrderGoods } from '../model/demand_apply_order_goods';
import { ApplyPriceType } from '../model/demand_apply_order_status';

type Line = DemandApplyOrderGoods;

interface DemandApplyToSend {
  detail: DemandApplyOrderDetail;
  /** That of a saved one, which is changed. */
  bizBillNo: string | null;
  /** Its lines as the server has them. */
  saved: readonly Line[];
  current: readonly Line[];
  isDraft: boolean;
  /**
   * Goes with the request for the task id, not with the items.
   */
  allocatableStockLimit: boolean;
}

/**
 * Takes thousandths: 4000 gives "4", so the fallback rule of 1000 in itemOf means a factor of one.
 */
const { toAmountStr } = StockNumberConvert;

/**
 * Quantities are compared as texts, so "1" and "1.0" count as a change. A remark of null equals an
 * empty one.
 */
const isSame = (saved: Line, current: Line) =>
  saved.unitName === current.unitName &&
  saved.appDemandApplyAmountStr === current.appDemandApplyAmountStr &&
  (saved.skuRemark ?? '') === (current.skuRemark ?? '');

/** A changed line, in camelCase. */
const itemOf = (line: Line, operateType: SupplyBatchOperateType) => ({
  operateType,
  skuId: line.skuId,
  unit: line.unit,
  ...(line.skuRemark !== null && { skuRemark: line.skuRemark }),
  applyNumStr: toAmountStr(line.transformToMainUnitAmount),
  ...(line.isMultiUnit && {
    transformTimesStr: toAmountStr(line.appCurrentOrderUnit?.conversionRule ?? 1000),
    goodsApplyNumStr: line.appDemandApplyAmountStr,
    goodApplyUnit: line.unitName,
  }),
});

/** What has changed in an application, line by line. */
export const demandApplyChanges = (saved: readonly Line[], current: readonly Line[]) =>
  SupplyBatchDiffManager.diffGoods(saved, current, isSame).toServerUploadItems((was, now, type) => [
    itemOf((now ?? was) as Line, type),
  ]);

/**
 * An empty template number, as notChoose has, is left out. A remark is left out when null but sent
 * when empty, so that an emptied one still reaches the server.
 */
const headerOf = ({ detail, bizBillNo, isDraft }: DemandApplyToSend) => ({
  business_time: DateFormatUtils.toDate(detail.businessTime),
  estimated_arrival_time: detail.estimatedArrivalTime,
  commit_status: isDraft ? 0 : 1,
  ...(detail.templateNo && { template_no: detail.templateNo }),
  price_type: detail.allotPriceType === ApplyPriceType.transferPrice ? 2 : 1,
  ...(bizBillNo && { biz_bill_no: bizBillNo }),
  ...(detail.remark !== null && { remark: detail.remark }),
});

/** How an application goes to the server in parts. */
export function DemandApplyBatchCreateOrderProcessing(order: DemandApplyToSend): ProcessingDataInterface {
  // Without a bizBillNo the path ends in "create", for_create is true and the header names no
  // order; these three have to agree.
  const { bizBillNo, saved, current, allocatableStockLimit } = order;
  const header = headerOf(order);
  return {
    requestTaskIdApi: `korvex.retail.stock.biz.goods.apply.api.task/1.0.0/${bizBillNo ? 'update' : 'create'}`,
    requestTaskIdParams: { ...header, allocatable_stock_limit: allocatableStockLimit },
    itemsUploadApi: 'korvex.retail.stock.biz.goodsapply.api.commit.updated/1.0.0/items',
    itemsUploadParams: { ...header, exception_process: false, for_create: !bizBillNo },
    items: SupplyBatchUtil.spiltItems(demandApplyChanges(saved, current)),
    itemTaskIdKey: 'taskId',
    itemsJsonEncode: true,
    itemsTaskIdKey: 'task_id',
    itemsStartKey: 'started',
    itemsFinishKey: 'finished',
    taskStatusApi: 'korvex.retail.stock.biz.goodsapply.api.task/1.0.0/status',
    taskIdQueryKey: 'task_id',
    queryTaskFailReasonApi: 'korvex.retail.stock.batch.errormsg/1.0.0/query',
  };
}
