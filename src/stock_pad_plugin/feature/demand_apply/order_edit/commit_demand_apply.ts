/*
 * Saves or submits an application as one batch task and returns the text that reports success. The
 * saved lines go in beside the current ones, and openRequests comes from the order, so a repeated
 * attempt is given the same one.
 */
import { ServiceError } from '@/qel_net_plugin';
import { SupplyBatchService } from '@/stock_common_plugin/common/service/base_batch/supply_batch_service';
import { DemandApplyBatchCreateOrderProcessing } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_batch_processing';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import type { DemandApplyOrder } from './demand_apply_shop';

/** Makes an application, or changes the saved one. */
export async function commitDemandApply(order: DemandApplyOrder, isDraft: boolean): Promise<string> {
  const { bizBillNo, detail, editType, goodsList, originalItems, shop, openRequests } = order;
  // Only an edit passes its bizBillNo on. A copy that still carries a number gets null here.
  const isSaved = editType === StockReceiptOrderEditType.edit;
  const result = await SupplyBatchService.startBatchTask(
    DemandApplyBatchCreateOrderProcessing({
      detail,
      bizBillNo: isSaved ? bizBillNo : null,
      saved: originalItems,
      current: goodsList,
      isDraft,
      allocatableStockLimit: shop.allocatableStockLimit,
    }),
    openRequests,
  );
  const way = isDraft ? '保存' : '提交';
  // A failure that names items goes on to requireSuccess instead of becoming one general message.
  if (!result.success && !result.errorItems?.length)
    throw new ServiceError({ message: `${way}失败${result.msg ? `：${result.msg}` : ''}` });
  SupplyBatchService.requireSuccess(result);
  return `${way}成功`;
}
