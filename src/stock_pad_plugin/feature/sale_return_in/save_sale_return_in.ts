/*
 * Sends a return receipt to the stock service, as a draft or for good, and gives the message for
 * the clerk. saveSaleReturnIn fills the tracker, waits for send, records its result and pauses
 * before it answers. The presence of bizBillNo decides whether send creates or updates.
 */
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import { StockSyncReceivingOrderType } from '@/stock_common_plugin/feature/inout_order/model/inout_order_request';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { SaleReturnInOrderDiffUtil } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_diff';
import { idOrText } from '@/toolkit/model';
import { wait } from '@/toolkit/wait';
import type { SaleReturnInOrder } from './sale_return_in_order';

/**
 * Taken off the util once, so both are called without it as `this`.
 */
const { buildCommonSubmitItemsParam, buildUpdateSubmitItemsParam } = SaleReturnInOrderDiffUtil;

/** The first time makes a receipt of the return; after that, what has changed in it is sent. */
async function send(
  { bizBillNo, detail, goodsList, originalItems, shop, openRequests }: SaleReturnInOrder,
  isDraft: boolean,
) {
  const { businessTime, remark, attachmentPhotos, warehouseId, sourceOrderNo, returnOrderNo } = detail;
  // What both requests share. A draft goes out with commitStatus 0, a final one with 1.
  const order = {
    commitStatus: isDraft ? 0 : 1,
    check: shop.needCheck,
    remark,
    attachmentPhotos,
    openRequests,
  } as const;
  // With a number the receipt exists already, so the lines are built against originalItems, and
  // the business time travels as estimatedArrivalTime.
  if (bizBillNo)
    return StockInOutOrderService.updateInoutOrder(
      {
        ...order,
        bizBillNo,
        parentOrderNo: sourceOrderNo,
        businessDetailType: StockOrderBizType.saleReturnIn,
        estimatedArrivalTime: businessTime,
        warehouseId: idOrText.read(warehouseId, 'the store'),
      },
      buildUpdateSubmitItemsParam(goodsList, originalItems),
    );
  // No receipt yet: the return's own number goes out as the source, and the lines are built from
  // goodsList alone.
  return StockInOutOrderService.syncCreateReceivingOrder(
    {
      ...order,
      orderType: StockSyncReceivingOrderType.saleReturn,
      discrepancyConfig: false,
      sourceOrderNo: returnOrderNo,
      businessTime,
      warehouseId,
    },
    buildCommonSubmitItemsParam(goodsList),
  );
}

/** Saves or books what has come back, and gives what to tell the clerk. */
export async function saveSaleReturnIn(order: SaleReturnInOrder, isDraft: boolean): Promise<string> {
  StockReceiptSubmitTracker.markValue((receipt) => {
    receipt.finish = true;
    // A draft counts as 'edit' once it has a number and as 'new' before that; a final submit is
    // 'in' either way.
    receipt.action = isDraft ? (order.bizBillNo ? 'edit' : 'new') : 'in';
    receipt.bizBillNo = order.detail.returnOrderNo;
  });
  // If send fails, the error passes to the caller: no number is marked and no success text is
  // given.
  StockReceiptSubmitTracker.markNumber(await send(order, isDraft));
  // The list that is asked next finds it only after a moment.
  await wait(1000);
  // Comes first, because a draft is merely saved even where the shop demands a check.
  if (isDraft) return '保存成功';
  return order.shop.needCheck ? '提交成功' : '入库成功';
}
