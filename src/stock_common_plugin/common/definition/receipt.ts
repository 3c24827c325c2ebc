import { StockUtils } from '../utils/stock_utils';

export type SupplyReceiptBiz =
  | 'purchaseStorage'
  | 'orderIn'
  | 'orderOut'
  | 'saleReturnIn'
  | 'lossOut'
  | 'stockCheck'
  | 'stockAllot'
  | 'manufactureOrder'
  | 'demandApply';

const flag = (value: boolean | null) => (value ? 1 : 0);

/** Clicks that nobody counts; the event must have them. */
const uncounted = {
  asr_click_times: 0,
  scan_click_times: 0,
  manual_click_times: 0,
  search_click_times: 0,
  finish_select_goods_click_times: 0,
  remove_btn_click_times: 0,
  edit_btn_click_times: 0,
  first_category_click_times: 0,
  use_draft: 0,
  is_copy_receipt_change: 0,
};

/** How one order was sent, for the host's tracking. Times are milliseconds since 1970. */
export class Receipt {
  success: boolean | null = null;
  /** True for a commit, false for a saved draft. */
  finish: boolean | null = null;
  bizBillNo: string | null = null;
  /** How many lines were sent. */
  totalSku = 0;
  isCopyReceipt = false;
  action: 'new' | 'again' | 'edit' | 'in' | 'out' | null = null;
  subBiz: string | null = null;
  openTime: number | null = null;
  submitTime: number | null = null;
  readonly uniqueId = StockUtils.idempotentNo();

  constructor(readonly supplyReceiptBiz: SupplyReceiptBiz) {}

  toJson(): Record<string, unknown> {
    const now = Date.now();
    return {
      ...uncounted,
      success: flag(this.success),
      finish: flag(this.finish),
      total_sku: this.totalSku,
      is_copy_receipt: flag(this.isCopyReceipt),
      ...(this.bizBillNo !== null && { biz_bill_no: this.bizBillNo }),
      ...(this.action !== null && { action: this.action }),
      ...(this.subBiz !== null && { sub_biz: this.subBiz }),
      supply_receipt_biz: this.supplyReceiptBiz,
      unique_id: this.uniqueId,
      duration: now - (this.openTime ?? now),
      process_time: now - (this.submitTime ?? now),
    };
  }
}
