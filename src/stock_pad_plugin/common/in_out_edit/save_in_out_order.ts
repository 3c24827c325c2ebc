/*
 * Turns the state of the editor into a request and sends it as a new order or as an update. Both
 * share the fields in `order`, but a new order sends all its lines, while an update sends only
 * their differences from `originalItems`. The text for the clerk is made after the server has
 * answered; a failed request rejects before that and is left to the caller.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import type { InOutRequest } from '@/stock_common_plugin/feature/inout/model/in_out_request';
import type { StockInOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { StockReceiptOrderEditType } from '../definition/stock_receipt_order_edit_type';
import type { InOutOrder } from './in_out_order';
import type { SavedInOutOrder } from './request_saved_order';

interface Options<Line extends StockInOutOrderGoods>
  extends Pick<SavedInOutOrder<Line>, 'diffOrderItemsForSubmit'> {
  bizType: StockOrderBizType;
  createOrder(request: InOutRequest<Line>): Promise<unknown>;
}

/** Creates an order, or sends what has changed in a saved one. Gives what to tell the clerk. */
export async function saveInOutOrder<Line extends StockInOutOrderGoods>(
  { editType, bizBillNo, detail, goodsList, originalItems, shop, openRequests }: InOutOrder<Line>,
  isDraft: boolean,
  { bizType, createOrder, diffOrderItemsForSubmit }: Options<Line>,
): Promise<string> {
  const { warehouseId, needCheck: check } = shop;
  const { remark, attachmentPhotos, customType } = detail;
  // The same call saves a draft (0) and commits (1); only this field tells them apart.
  const commitStatus = isDraft ? 0 : 1;
  const order = { warehouseId, remark, attachmentPhotos, commitStatus, check, openRequests } as const;
  const day = DateFormatUtils.toDate(detail.businessTime);
  // The time of day is dropped, so an order dated 15:30 is sent with 00:00:00 of its day. Without
  // a day the empty value goes through as it is, rather than as text with only a time in it.
  const businessTime = day && `${day} 00:00:00`;
  // An update carries the day as `estimatedArrivalTime`, a new order as `businessTime`. Where the
  // reason can't be changed, the spread of `false` adds no `customType` at all.
  if (editType === StockReceiptOrderEditType.edit)
    await StockInOutOrderService.updateInoutOrder(
      {
        ...order,
        bizBillNo,
        businessDetailType: bizType,
        estimatedArrivalTime: businessTime,
        // Only the reason of a loss can be changed later.
        ...(bizType === StockOrderBizType.lossOut && { customType }),
      },
      diffOrderItemsForSubmit(goodsList, originalItems),
    );
  else await createOrder({ ...order, customType, businessTime, items: goodsList });
  return savedText(isDraft, check);
}

/** What the clerk is told of an order that the server has. */
export function savedText(isDraft: boolean, needCheck: boolean): string {
  // Checked first, as a draft isn't submitted yet, whatever the shop's setting for checks.
  if (isDraft) return '保存成功';
  return needCheck ? '提交审核成功' : '提交成功';
}
