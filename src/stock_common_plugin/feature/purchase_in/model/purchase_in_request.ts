/*
 * Builds the bodies of the calls that list and send orders of goods from vendors. Both ways of
 * sending share the header of headerOf, where a draft has commit_status 0 and a finished order 1.
 * An order that goes at once has its items in the same body, while one that goes in parts has the
 * header fields and a few more of its own.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type { Id } from '@/toolkit/model';
import { StockOrderBizType } from '../../../common/definition/business_order_enum';
import { InOutOrderStatus } from '../../inout/model/in_out_order_status';
import type { PurchaseInOrderDetailModel } from './purchase_in_order';

interface PurchaseInOrderFilter {
  status?: InOutOrderStatus | null;
  /** As "2026-05-01 00:00:00". */
  startTime?: string | null;
  endTime?: string | null;
  nameOrNo?: string | null;
  vendorId?: Id | null;
}

export function PurchaseInOrderListRequest(page_no: number, filter: PurchaseInOrderFilter = {}) {
  // The default makes a status that is left out the same as null; the times and nameOrNo pass on
  // as they came.
  const { status = null, startTime, endTime, nameOrNo, vendorId } = filter;
  const { unknown, all } = InOutOrderStatus;
  // For null, unknown and all the status is null; another one goes in brackets as a text, as "[3]"
  // for 3. A vendorId of 0 or less becomes null as well.
  return {
    page_no,
    page_size: 20,
    status: status === null || status === unknown || status === all ? null : `[${status}]`,
    start_time: startTime,
    end_time: endTime,
    name_or_no: nameOrNo,
    vendor_id: vendorId && vendorId > 0 ? vendorId : null,
    stock_in_type: StockOrderBizType.purchaseIn,
    order_type: 2,
  };
}

/** What the server gets of the header, whether the order goes at once or in parts. */
const headerOf = (order: PurchaseInOrderDetailModel, isDraft: boolean, check: boolean) => ({
  biz_bill_no: order.bizBillNo,
  warehouse_id: order.lpnId,
  vendor_id: order.vendorId,
  source_order_no: order.sourceOrderNo,
  parent_order_no: order.parentOrderNo,
  remark: order.remark,
  business_time: DateFormatUtils.toDateAndTime(order.businessTime),
  commit_status: isDraft ? 0 : 1,
  check,
  attachment_photos: order.attachmentPhotos,
});

/** An order that is sent at once. */
export const PurchaseInRequestOrder = (
  order: PurchaseInOrderDetailModel,
  isDraft: boolean,
  check: boolean,
  items: readonly object[],
) => ({ ...headerOf(order, isDraft, check), items });

/** An order that is sent in parts. */
export function PurchaseInOrderCommitRequest(
  order: PurchaseInOrderDetailModel,
  isDraft: boolean,
  check: boolean,
) {
  const header = headerOf(order, isDraft, check);
  // With a bill number the arrival time repeats the business_time of the header; while bizBillNo
  // is null it is null too.
  return {
    ...header,
    vendor_name: order.vendorName,
    estimated_arrival_time: order.bizBillNo === null ? null : header.business_time,
    order_type: 1,
    business_detail_type: StockOrderBizType.purchaseIn,
  };
}
