import type { StockInOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import type { PageArguments } from '@/toolkit/page_container';
import type { InOutWay } from '../definition/in_out_way';
import { StockReceiptOrderEditType } from '../definition/stock_receipt_order_edit_type';
import {
  StockReceiptEditBasicInfoBuilder as Builder,
  type OrderOpening,
  type StockReceiptEditBasicInfo,
} from '../widget/stock_receipt/edit_main';

/** Reads what the opener says: a saved order, or the header of a new one. With a number, that is a saved one, too. */
export function openInOutOrder<Detail extends StockInOutOrderDetailModel>(
  DetailModel: new (values: { businessTime: number }) => Detail,
  { bizBillNo, orderDetail }: PageArguments,
): OrderOpening<Detail> {
  const { create, edit } = StockReceiptOrderEditType;
  const detail =
    orderDetail instanceof DetailModel ? orderDetail : new DetailModel({ businessTime: Date.now() });
  const number = bizBillNo || detail.bizBillNo;
  return { editType: number ? edit : create, bizBillNo: number ? String(number) : null, detail };
}

/** What the header of the order page says. */
export function inOutBasicInfo(
  { businessDetailName, businessTime, attachmentPhotos, remark }: StockInOutOrderDetailModel,
  way: InOutWay,
): StockReceiptEditBasicInfo[] {
  return [
    { label: `${way}原因`, value: businessDetailName?.replace(`其他${way}-`, '') ?? '-' },
    Builder.businessTime(`${way}日期`, businessTime),
    Builder.attachment(`${way}凭证`, attachmentPhotos),
    Builder.remark(remark),
  ];
}
