/*
 * Saves a purchase receipt by one of three requests and returns the text to show. An order for a
 * purchase order goes in batches whether or not it was saved before; the others are updated or
 * created, depending on bizBillNo.
 */
import { SupplyBatchService } from '@/stock_common_plugin/common/service/base_batch/supply_batch_service';
import { PurchaseInService } from '@/stock_common_plugin/feature/purchase_in/service/purchase_in_service';
import { copyWith } from '@/toolkit/page_store';
import { savedText } from '../../common/in_out_edit/save_in_out_order';
import { isRelatedOrder, type PurchaseInOrder } from './purchase_in_order';

const { batchPurchaseInOrderSubmit, syncCreatePurchaseIn, syncUpdatePurchaseIn } = PurchaseInService;

/** Sends an order of goods from a vendor. What a purchase order brings can be long, and goes in parts. */
export async function savePurchaseIn(order: PurchaseInOrder, isDraft: boolean): Promise<string> {
  const { bizBillNo, goodsList, originalItems, shop, openRequests } = order;
  const { needCheck, warehouseId } = shop;
  // Works on a copy, so the order in the page keeps its lpnId even when the warehouse stands in
  // for it here.
  const detail = copyWith(order.detail, { bizBillNo, lpnId: order.detail.lpnId ?? warehouseId });
  if (isRelatedOrder(order))
    SupplyBatchService.requireSuccess(
      await batchPurchaseInOrderSubmit(detail, originalItems, goodsList, isDraft, needCheck, openRequests),
    );
  else if (bizBillNo)
    await syncUpdatePurchaseIn(detail, originalItems, goodsList, isDraft, needCheck, openRequests);
  else await syncCreatePurchaseIn(detail, goodsList, isDraft, needCheck, openRequests);
  // Reached only after the request has succeeded, as a failure throws before it.
  return savedText(isDraft, needCheck);
}
