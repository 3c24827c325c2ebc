/*
 * Loads what the editor starts with. A receipt already begun is read with its saved lines, while a
 * return is looked up and turned into new ones. Opened without a warehouse, it first asks whether
 * a receipt has been begun, and switches to that one if so. Where there is nothing to edit the
 * page closes and the request stays pending.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { KQToast } from '@/qelkitplugins_ui';
import { StockServiceImpl } from '@/stock_common_plugin/feature/product/service/stock_service';
import type { SaleReturnInOrderBasicInfo } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_detail';
import { SaleReturnInService } from '@/stock_common_plugin/feature/sale_return_in/service/sale_return_in_service';
import { type Anchor, closePage } from '@/toolkit/page_container';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { preprocessGoods, transformToGoods } from './preprocess_goods';
import { basicInfoOfDraft, type SaleReturnInOrder, type StartingReturn } from './sale_return_in_order';

/** Closes the page, which goes on waiting until it is gone. By the host, who still says it then. */
function leave(anchor: Anchor, reason: string | null): Promise<never> {
  KQToast.showError(null, reason);
  closePage(anchor);
  // A promise that never settles keeps the waiting caller from going on without an order; its type
  // lets the callers return it in place of a result.
  return new Promise(() => {});
}

/** What there is to receive, or a receipt that has been begun. */
export async function requestOrderInfo(
  { detail, shop }: Pick<SaleReturnInOrder, 'detail' | 'shop'>,
  anchor: Anchor,
): Promise<StartingReturn> {
  const { returnOrderNo, isReceivingOrder, warehouseId } = detail;
  // For a receipt there is no return to look up, as its own lines are read instead.
  if (isReceivingOrder) return requestInoutOrder(detail);
  // A missing number ends like an unknown one, with the same message.
  const found = returnOrderNo && (await SaleReturnInService.requestNotifyOrderInfo(returnOrderNo));
  if (!found) return leave(anchor, '该店铺无此退货单');
  const { toLpnInfo, sourceOrderNo, returnOrderItems } = found;
  // The store that the return is sent to goes before the one where the clerk works.
  const receiver = toLpnInfo?.toLpnId ?? shop.warehouseId;
  // The list has asked already, and knows the store. Two receipts of one return could both be booked.
  if (warehouseId === null) {
    const draft = await StockServiceImpl.checkNotifyOrder(returnOrderNo, receiver);
    if (!draft) return leave(anchor, null);
    // From here on the receipt counts, not the return: its saved amounts replace the fresh ones.
    if (draft.bizBillNo) return requestInoutOrder(basicInfoOfDraft(draft, receiver));
  }
  return {
    detail: {
      ...detail,
      warehouseId: String(receiver),
      warehouseName: toLpnInfo?.toLpnName ?? null,
      returnSourceOrderNo: sourceOrderNo,
      sourceOrderNo,
    },
    goodsList: preprocessGoods((returnOrderItems ?? []).map(transformToGoods)),
  };
}

/**
 * Reads a receipt that has been begun. Its number stands in returnOrderNo of the given detail, and
 * the edit type in the answer tells the editor to go on with it. The store already known is kept
 * where the order has none.
 */
async function requestInoutOrder(detail: SaleReturnInOrderBasicInfo): Promise<StartingReturn> {
  const bizBillNo = detail.returnOrderNo ?? '';
  const order = await SaleReturnInService.requestInoutOrderInfo(bizBillNo, detail.warehouseId ?? '');
  return {
    editType: StockReceiptOrderEditType.edit,
    bizBillNo,
    detail: {
      ...detail,
      warehouseId: order.lpnId === null ? detail.warehouseId : String(order.lpnId),
      warehouseName: order.warehouseName,
      sourceOrderNo: order.sourceOrderNo,
      businessTime: DateFormatUtils.toDateAndTime(order.businessTime),
      remark: order.remark,
      attachmentPhotos: order.attachmentPhotos,
    },
    goodsList: preprocessGoods(order.goods),
  };
}
