/*
 * Turns the clerk's choice of a purchase order into the header fields of a purchase-in order. The
 * chosen order is first checked for a draft that was begun for it; then the header comes either
 * from the purchase order alone or from that draft as well. Null runs through all steps as the
 * sign to leave the header alone, whether the clerk cancelled or a reading brought nothing.
 */
import { KQLoading } from '@/qelkitplugins_ui';
import {
  BusinessOrderStatus,
  StockOrderBizType,
} from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockCheckNotifyOrderResult } from '@/stock_common_plugin/common/model/stock_check_notify_order_result';
import { StockNotifyOrderUtil } from '@/stock_common_plugin/common/utils/stock_notify_order_util';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import type {
  NotifyDraftOrder,
  PurchaseNotifyOrder,
} from '@/stock_common_plugin/feature/purchase/model/purchase_notify_order';
import { PurchaseNotifyOrderService } from '@/stock_common_plugin/feature/purchase/service/notify_order_service';
import type { PurchaseInOrderDetailModel } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order';
import { refreshLists } from '../../common/widget/stock_receipt/edit_main/refresh_lists';
import { showPurchaseNotifyOrderDialog } from '../purchase_apply/widget/order_select/purchase_notify_order_list_widget';

type Header = Partial<PurchaseInOrderDetailModel>;

/** Lets the clerk choose the purchase order that goods have come for. Null when the header stays as it is. */
export async function choosePurchaseOrder(
  row: Element,
  { parentOrderNo, bizBillNo }: PurchaseInOrderDetailModel,
): Promise<Header | null> {
  const order = await showPurchaseNotifyOrderDialog(row, parentOrderNo);
  const header = order && (await checkOrderDraft(row, order));
  // Choosing the same purchase and draft again must not reset the date and the remark. If header
  // is null, null is returned either way.
  const isSame = header?.parentOrderNo === parentOrderNo && header?.bizBillNo === bizBillNo;
  return isSame ? null : header;
}

/** Somebody may have begun to receive the purchase: then the clerk says whether he goes on with that. */
async function checkOrderDraft(row: Element, order: PurchaseNotifyOrder): Promise<Header | null> {
  const { bizBillNo, warehouseId } = order;
  if (!bizBillNo || !warehouseId) return null;
  // The draft is wrapped in an object, so that a purchase without a draft differs from a reading
  // that brought nothing, which ends the choice.
  const found = await KQLoading.reading(row, async () => ({
    draft: await PurchaseNotifyOrderService.chooseNotifyOrder(bizBillNo, warehouseId),
  }));
  if (!found) return null;
  const { draft } = found;
  if (draft?.status !== BusinessOrderStatus.draft) return headerOf(order);
  const goesOnWith = await StockNotifyOrderUtil.operateNotifyOrder(
    new StockCheckNotifyOrderResult({
      bizBillNo: draft.bizBillNo,
      lpnId: draft.lpnId,
      status: draft.status,
      orderBizType: StockOrderBizType.purchaseIn,
    }),
  ).catch((error) => {
    // It may be void all the same: the list would still offer it for editing.
    listVoided();
    throw error;
  });
  // There are three outcomes: nothing means the clerk stays where he was, a result with a number
  // goes on with the draft, and one without a number starts afresh.
  if (!goesOnWith) return null;
  if (goesOnWith.bizBillNo) return headerOfDraft(row, order, draft);
  listVoided();
  return headerOf(order);
}

const listVoided = () => refreshLists({ bizType: 'purchaseStorage' });

/**
 * Fields are set to null, not left out, so that a header laid over an older one also clears its
 * draft, remark and photos.
 */
const headerOf = ({ sourceOrderNo, bizBillNo, fromLpnInfo }: PurchaseNotifyOrder): Header => ({
  sourceOrderNo,
  parentOrderNo: bizBillNo,
  vendorName: fromLpnInfo?.fromLpnName ?? null,
  vendorId: fromLpnInfo?.fromLpnId ?? null,
  bizBillNo: null,
  draftOrderNo: null,
  draftLpnId: null,
  businessTime: Date.now(),
  remark: null,
  attachmentPhotos: null,
});

async function headerOfDraft(
  row: Element,
  order: PurchaseNotifyOrder,
  { bizBillNo, lpnId }: NotifyDraftOrder,
) {
  // The notice of the draft gives its number and warehouse, so date, remark and photos have to be
  // read from the saved order.
  const saved = await KQLoading.reading(row, () =>
    StockInOutOrderService.queryInOrderDetail({ bizBillNo, warehouseId: lpnId }),
  );
  if (!saved) return null;
  const { businessTime, remark, attachmentPhotos } = saved;
  return {
    ...headerOf(order),
    bizBillNo,
    draftOrderNo: bizBillNo,
    draftLpnId: lpnId,
    businessTime: businessTime ?? Date.now(),
    remark,
    attachmentPhotos,
  };
}
