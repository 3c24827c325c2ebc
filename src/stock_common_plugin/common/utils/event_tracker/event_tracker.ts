import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { writeJson } from '@/toolkit/host_link';
import { Receipt, type SupplyReceiptBiz } from '../../definition/receipt';

const track = (eventId: string, eventName: string, eventParam: Record<string, unknown>) =>
  void EventTracker.trackEvent(eventId, { eventName, eventParam, type: 'custom' });

let receipt: Receipt | null = null;

/** Tells how the order that is being edited was sent. A retry after a failure tells it again, under the same id. */
export const StockReceiptSubmitTracker = {
  create(biz: SupplyReceiptBiz) {
    receipt = new Receipt(biz);
  },

  markValue(change: (receipt: Receipt) => void) {
    if (receipt) change(receipt);
  },

  track({ clearTrack = true } = {}) {
    if (!receipt) return;
    const { finish, success, openTime, submitTime } = receipt;
    if ([finish, success, openTime, submitTime].includes(null)) return;
    track('supply_common_receipt_submit', '通用 - 制单 - 提交/保存', receipt.toJson());
    if (clearTrack) receipt = null;
  },

  /** The number of what was sent, from the server's answer; one without a number leaves that which is known. */
  markNumber(bizBillNo: string | null) {
    StockReceiptSubmitTracker.markValue((receipt) => {
      receipt.bizBillNo = bizBillNo || receipt.bizBillNo;
    });
  },

  success() {
    StockReceiptSubmitTracker.markValue((receipt) => {
      receipt.success = true;
    });
    StockReceiptSubmitTracker.track();
  },

  fail({ errorDetail, errorMsg }: { errorDetail?: unknown; errorMsg?: string } = {}) {
    StockReceiptSubmitTracker.markValue((receipt) => {
      receipt.success = false;
    });
    StockReceiptSubmitTracker.track({ clearTrack: false });
    StockReceiptSubmitTracker.trackFailed(errorDetail, errorMsg);
  },

  trackFailed(errorDetail?: unknown, errorMsg?: string) {
    if (!receipt) return;
    const { supplyReceiptBiz, subBiz, bizBillNo } = receipt;
    track('supply_common_receipt_submit_fail', '通用-制单-提交失败', {
      supply_receipt_biz: supplyReceiptBiz,
      ...(subBiz !== null && { sub_biz: subBiz }),
      ...(bizBillNo !== null && { biz_bill_no: bizBillNo }),
      ...(errorMsg !== undefined && { error_msg: errorMsg }),
      error_detail: writeJson(errorDetail ?? null),
    });
  },
};

/** Durations are given in milliseconds. */
export const sendSearchStockInfoDuration = (duration: number) =>
  track('search_stock_info_duration', '查询库存信息耗时', { duration });

/** The host counts these in microseconds, but for two kinds of orders. */
const inMilliseconds: readonly SupplyReceiptBiz[] = ['demandApply', 'manufactureOrder'];

export const sendStockSearchGoodsDuration = (duration: number, biz: SupplyReceiptBiz) =>
  track('search_stock_goods_duration', '进出存制单商品搜索耗时', {
    duration: inMilliseconds.includes(biz) ? duration : duration * 1000,
    stock_track_biz: biz,
  });

export const sendRequestSpuGoodsDuration = (duration: number) =>
  track('request_spu_goods_time_consume', 'spu商品请求耗时', { duration });

/** The clerk has chosen which columns an order shows. */
export function supplyTemplateUpdateTrack(orderBizType: unknown, templateType: unknown, showItems: string[]) {
  const eventParam = {
    order_biz_type: orderBizType,
    supply_template_type: templateType,
    show_items: showItems,
  };
  void EventTracker.trackEvent('supply_template_update', { eventName: '通用-自定义表头', eventParam });
}
