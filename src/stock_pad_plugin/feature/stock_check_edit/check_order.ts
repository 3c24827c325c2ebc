import type { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import { CheckOrder } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import type { Id } from '@/toolkit/model';
import type { PageArguments } from '@/toolkit/page_container';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import type { OrderEditState, OrderOpening } from '../../common/widget/stock_receipt/edit_main';

/** What a check is about, and how it is counted. */
export interface CheckDetail
  extends Pick<CheckOrder, 'bizBillNo' | 'businessTime' | 'remark' | 'templateNo' | 'templateName'> {
  /** Who counts does not see what the books say. */
  isBlindCheck: boolean;
  /** The shop keeps lots. */
  lotSupport: boolean;
}

export interface CheckShop {
  /** The tablet's own store. */
  warehouseId: Id;
}

export type CheckEditState = OrderEditState<CheckDetail, CheckOrderGoods, CheckShop>;

/** Reads what the opener says: a saved check, or nothing for a new one, which begins now. */
export function openCheck({
  orderDetail,
  isBlindCheck,
  lotSupport,
}: PageArguments): OrderOpening<CheckDetail> {
  const saved = orderDetail instanceof CheckOrder ? orderDetail : null;
  const { bizBillNo, businessTime, remark, templateNo, templateName } =
    saved ?? new CheckOrder({ businessTime: Date.now() });
  return {
    editType: saved ? StockReceiptOrderEditType.edit : StockReceiptOrderEditType.create,
    bizBillNo,
    detail: {
      ...{ bizBillNo, businessTime, remark, templateNo, templateName },
      // Nobody may see the books whom the opener has not allowed to.
      isBlindCheck: isBlindCheck !== false,
      lotSupport: lotSupport === true,
    },
  };
}
