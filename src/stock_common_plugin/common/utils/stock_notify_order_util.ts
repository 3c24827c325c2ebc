import { ServiceError } from '@/qel_net_plugin';
import { DialogButtonStyle, KQDialog, KQLoading } from '@/qelkitplugins_ui';
import { BusinessOrderStatus, StockOrderBizType } from '../definition/business_order_enum';
import type { StockCheckNotifyOrderResult } from '../model/stock_check_notify_order_result';
import { closeOrRefuseNotifyOrder } from '../service/notify_order/close_or_refuse_notify_order';

const { saleReturnIn, purchaseIn } = StockOrderBizType;

export const StockNotifyOrderUtil = {
  /**
   * Asks whether to go on with a draft or to begin anew. Gives the draft, an empty result once it is closed, or null
   * when the clerk has chosen neither.
   */
  async operateNotifyOrder(draft: StockCheckNotifyOrderResult): Promise<StockCheckNotifyOrderResult | null> {
    if (draft.status !== BusinessOrderStatus.draft)
      throw new ServiceError({ message: '该单据当前状态错误，请返回查看该单最新状态。' });
    const way = draft.orderBizType === saleReturnIn || draft.orderBizType === purchaseIn ? '入库' : '出库';
    const content = `该单据有未提交的草稿单，你可继续${way}，或作废草稿单重新${way}。`;
    // The box of who has asked for the draft would cover the question.
    KQLoading.dismiss();
    return KQDialog.showNormalDialog(null, content, [
      {
        title: '作废重做',
        onPressed: () => KQLoading.during(null, () => closeOrRefuseNotifyOrder(draft.bizBillNo, draft.lpnId)),
      },
      { title: `继续${way}`, style: DialogButtonStyle.main, onPressed: () => draft },
    ]);
  },
};
