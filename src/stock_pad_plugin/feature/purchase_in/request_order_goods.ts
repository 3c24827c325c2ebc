import { BatchQueryUtil } from '@/stock_common_plugin/common/utils/batch/batch_query_util';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { PurchaseNotifyOrderService } from '@/stock_common_plugin/feature/purchase/service/notify_order_service';
import { PurchaseInOrderDetailModel } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order';
import { PurchaseInService } from '@/stock_common_plugin/feature/purchase_in/service/purchase_in_service';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import type { StartingOrder } from '../../common/widget/stock_receipt/edit_main';
import type { PurchaseInOrder, PurchaseInShop } from './purchase_in_order';

type Starting = StartingOrder<PurchaseInOrder>;

async function savedOrder(
  bizBillNo: string,
  { draftOrderNo, businessTime, remark, attachmentPhotos }: PurchaseInOrderDetailModel,
  { warehouseId }: PurchaseInShop,
): Promise<Starting> {
  const [saved, goodsList] = await Promise.all([
    StockInOutOrderService.queryInOrderDetail({ bizBillNo, warehouseId }),
    PurchaseInService.batchQueryPurchaseInItems(bizBillNo, warehouseId),
  ]);
  const detail = PurchaseInOrderDetailModel.fromJson(saved.toJson());
  // A draft was chosen in the popup with the header, where the clerk may have changed these.
  if (draftOrderNo) Object.assign(detail, { businessTime, remark, attachmentPhotos });
  return { detail, goodsList, bizBillNo, editType: StockReceiptOrderEditType.edit };
}

/** All that a purchase order announces, at its prices and in its units. */
export const queryPurchasedGoods = (parentOrderNo: string, { warehouseId }: PurchaseInShop) =>
  BatchQueryUtil.batchQueryList(
    async (page, size) =>
      (await PurchaseNotifyOrderService.notifyQueryItems(page, size, parentOrderNo, warehouseId)).items ?? [],
    100,
  );

/** What an order with this header begins with: its saved lines, or those of its purchase order. */
export async function requestOrderGoods(
  bizBillNo: string | null,
  detail: PurchaseInOrderDetailModel,
  shop: PurchaseInShop,
): Promise<Starting> {
  if (bizBillNo) return savedOrder(bizBillNo, detail, shop);
  const { parentOrderNo } = detail;
  if (!parentOrderNo) return {};
  const goodsList = await queryPurchasedGoods(parentOrderNo, shop);
  return { goodsList, editType: StockReceiptOrderEditType.create };
}
