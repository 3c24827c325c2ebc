import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { codeOf, eitherKeys, idOrText, int, list, model, rule, snakeKeys, text } from '@/toolkit/model';
import { SupplyCustomField } from '../../../common/model/supply_custom_field';
import { InOutOrderStatus } from './in_out_order_status';
import { PurchaseType } from './purchase_type';
import type { StockInOutOrderGoods } from './stock_in_out_order_goods';

/** A time in milliseconds, which some answers have as a text: "2026-05-01 08:00:00". */
const time = rule<number>((value, where) =>
  int.required.read(typeof value === 'string' ? DateFormatUtils.timeOf(value) : value, where),
);

/** What the headers of all orders into and out of stock have. Times are in milliseconds. */
export const orderHeaderFields = {
  /** The server's name for the kind of order. */
  businessDetailName: text,
  bizBillNo: text,
  warehouseType: int,
  totalAmountStr: text,
  totalWithTaxAmountStr: text,
  businessTime: int,
  /** The id of the reason. */
  customType: idOrText,
  createdAt: time,
  sourceOrderNo: text,
  operatorName: text,
  /** The shop that the order belongs to: later requests name it as their warehouse. */
  lpnId: idOrText,
  warehouseName: text,
  vendorId: idOrText,
  itemsNum: int,
  parentOrderNo: text,
  showOrderNo: text,
  remark: text,
  attachmentPhotos: list(text.required),
};

/** The header of an order into or out of stock. Drafts on tablets are kept as it is written: keys must stay. */
export class StockInOutOrderDetailModel extends model(
  'StockInOutOrderDetailModel',
  eitherKeys(
    snakeKeys({
      ...SupplyCustomField.ofOrder,
      ...orderHeaderFields,
      purchaseType: codeOf(PurchaseType, PurchaseType.unknow),
      customTypeName: text,
      /** One of `StockOrderBizType`. */
      orderBizType: int,
      vendorName: text,
      status: codeOf(InOutOrderStatus),
      fromLpnName: text,
      auditName: text,
      auditTime: int,
      refusedReason: text,
      fromLpnId: idOrText,
      toLpnId: idOrText,
      toLpnName: text,
    }),
  ),
) {
  /** The lines that a page has loaded so far. */
  goods: StockInOutOrderGoods[] | null = null;
}

export class StockInOrderDetailModel extends StockInOutOrderDetailModel {}
export class StockOutOrderDetailModel extends StockInOutOrderDetailModel {}
