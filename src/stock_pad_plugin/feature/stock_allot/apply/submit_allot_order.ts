import { ServiceError } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import { AllotCreateRequest } from '@/stock_common_plugin/feature/stock_allot/model/allot_create_request';
import { AllotCheckConfig, StockAllotType } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import { type AllotEditOrder, isInReview } from './allot_edit_order';

/** The server takes no quick transfers any more. */
const QUICK_IS_OFF = 223014048;

const withOwnWords = (isCommit: boolean) => (thrown: unknown) => {
  const error = ServiceError.error(thrown);
  if (error.code === QUICK_IS_OFF) error.message = '快速调拨设置已关闭';
  error.message ||= isCommit ? '提交失败' : '保存失败';
  throw error;
};

/** Saves or commits the transfer. A quick one that needs no review is booked by the server at once. */
export async function submitAllotOrder(order: AllotEditOrder, isDraft: boolean): Promise<string | null> {
  const { detail, goodsList, shop, editType, openRequests } = order;
  const { hasPermission, canAllotNoStock, checkType } = shop;
  const isCommit = !isDraft && !isInReview(order);
  const isUpdate = editType === StockReceiptOrderEditType.edit;
  const request = AllotCreateRequest(detail, goodsList, {
    isUpdate,
    isCommit,
    hasPermission,
    canAllotNoStock,
  });
  const billNo = await AllotService.createOrUpdateAllotOrder(request, openRequests).catch(
    withOwnWords(isCommit),
  );
  StockReceiptSubmitTracker.markNumber(billNo);
  const isQuick = detail.businessType === StockAllotType.inner && checkType === AllotCheckConfig.close;
  if (isCommit && isQuick && !(await AllotService.queryInnerAllotCreateStatus(billNo))) {
    // The order is there: who stayed on the page would send it once more.
    KQToast.showError(null, '调拨单出库失败，请手动确认出库');
    return null;
  }
  return isCommit ? '提交成功' : '保存成功';
}
