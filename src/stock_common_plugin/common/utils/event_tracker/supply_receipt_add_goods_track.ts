import { EventTracker } from '@/common_plugin/service/channel/event_tracker';

let startTime: number | null = null;

/** Tells how long it takes from a scan until its goods are in the order. Each order page says here what it is. */
export const SupplyReceiptAddGoodsTracker = {
  receiptBizType: null as string | null,
  receiptSubBizType: null as string | null,
  receiptAddType: null as string | null,
  /** How much of what the lines count in is one item. */
  itemAmount: 1,

  beginTrack() {
    startTime = Date.now();
  },

  completeTrack(lineCount: number, totalQuantity: number) {
    const { receiptBizType, receiptSubBizType, receiptAddType, itemAmount } = SupplyReceiptAddGoodsTracker;
    if (startTime === null) return;
    const eventParam = {
      receipt_biz_type: receiptBizType,
      receipt_add_type: receiptAddType,
      receipt_duration: Date.now() - startTime,
      receipt_sku_count: lineCount,
      receipt_item_count: Math.abs(totalQuantity) / itemAmount,
      ...(receiptSubBizType !== null && { receipt_sub_biz_type: receiptSubBizType }),
    };
    void EventTracker.trackEvent('supply_add_goods_statistics', { eventParam });
  },
};
