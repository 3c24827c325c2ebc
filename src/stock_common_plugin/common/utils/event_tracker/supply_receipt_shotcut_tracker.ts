import { EventTracker } from '@/common_plugin/service/channel/event_tracker';

export const SupplyReceiptShotcutTracker = {
  /** An order was sent from the detail of a goods' stock, without an order page. */
  stockDetailShotcutSubmit(receiptType: string, success: boolean, errorMsg: string | null = null) {
    void EventTracker.trackEvent('stock_detail_shotcut_submit', {
      eventName: '库存详情快捷制单提交',
      eventParam: { receipt_type: receiptType, success: success ? 1 : 0, error_msg: errorMsg },
    });
  },
};
