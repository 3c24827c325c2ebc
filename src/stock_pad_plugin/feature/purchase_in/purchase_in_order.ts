import { StockDataPermissionUtils } from '@/stock_common_plugin/common/utils/stock_data_permission_utils';
import { PurchaseService } from '@/stock_common_plugin/feature/purchase/service/purchase_service';
import type { PurchaseInOrderDetailModel } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order';
import type { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { type InOutShop, queryInOutShop } from '../../common/in_out_edit/in_out_order';
import type { OrderEditState } from '../../common/widget/stock_receipt/edit_main';

export interface PurchaseInShop extends InOutShop {
  /** Goods come in only for a purchase order. */
  purchaseInIfRelated: boolean;
}

export type PurchaseInOrder = OrderEditState<
  PurchaseInOrderDetailModel,
  PurchaseInOrderGoods,
  PurchaseInShop
>;

/** Whether the order receives a purchase order: goods and prices are those of the purchase. */
export const isRelatedOrder = ({ detail }: Pick<PurchaseInOrder, 'detail'>) => !!detail.sourceOrderNo;

/** Without an answer, the clerk can still name the vendor. */
const queryIfRelated = async () => {
  const setting = await PurchaseService.queryPurchaseSetting().catch(() => null);
  return setting?.purchaseInIfRelated ?? false;
};

export async function queryPurchaseInShop(): Promise<PurchaseInShop> {
  const [shop, purchaseInIfRelated] = await Promise.all([
    queryInOutShop(({ purchaseInCheck }) => purchaseInCheck),
    queryIfRelated(),
    StockDataPermissionUtils.updatePurchasePriceDataPermission(),
  ]);
  return { ...shop, purchaseInIfRelated };
}
