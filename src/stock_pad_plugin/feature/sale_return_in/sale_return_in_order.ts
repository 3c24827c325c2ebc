import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type { StockCheckNotifyOrderResult } from '@/stock_common_plugin/common/model/stock_check_notify_order_result';
import type { SaleReturnInOrderBasicInfo } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_detail';
import type { SaleReturnInOrderGoods } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';
import type { Id } from '@/toolkit/model';
import type { PageArguments } from '@/toolkit/page_container';
import type { InOutShop } from '../../common/in_out_edit/in_out_order';
import type { OrderEditState, StartingOrder } from '../../common/widget/stock_receipt/edit_main';

export type SaleReturnInOrder = OrderEditState<SaleReturnInOrderBasicInfo, SaleReturnInOrderGoods, InOutShop>;
export type StartingReturn = StartingOrder<SaleReturnInOrder>;

export const SALE_RETURN_IN_EDIT = '//stock/sale_return_in_order_edit';

/** The header of a receipt that begins now, or of the one that `values` name. */
export const basicInfoOf = (values: Partial<SaleReturnInOrderBasicInfo>): SaleReturnInOrderBasicInfo => ({
  returnOrderNo: null,
  isReceivingOrder: false,
  warehouseId: null,
  warehouseName: null,
  businessTime: DateFormatUtils.toDateAndTime(Date.now()),
  remark: null,
  returnSourceOrderNo: null,
  sourceOrderNo: null,
  attachmentPhotos: null,
  ...values,
});

/** Who opens the page names a return, or hands over a header. */
export const basicInfoOfArgs = ({ returnOrderNo, basicInfo }: PageArguments) =>
  basicInfoOf(
    returnOrderNo
      ? { returnOrderNo: String(returnOrderNo) }
      : (basicInfo as Partial<SaleReturnInOrderBasicInfo>),
  );

/** The header of a receipt that somebody has begun, in the store that it was `askedFor`; the rest is asked for. */
export const basicInfoOfDraft = ({ bizBillNo, lpnId }: StockCheckNotifyOrderResult, askedFor: Id) =>
  basicInfoOf({
    returnOrderNo: bizBillNo,
    warehouseId: String(lpnId ?? askedFor),
    isReceivingOrder: true,
  });
