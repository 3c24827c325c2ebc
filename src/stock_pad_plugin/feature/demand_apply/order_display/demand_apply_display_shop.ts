/*
 * Gathers the facts about shop and clerk on which the list, the detail, the buttons and the
 * effects of the applications depend. The five queries run side by side, and if one of them fails
 * the whole result fails, so a half-filled shop is never returned.
 */
import { RetailAccount, ShopJoinType } from '@/common_plugin/service/channel/retail_account';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { DemandApplyService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_service';

/** What the page of applications knows of the shop and its clerk. */
export interface DemandApplyDisplayShop {
  permDemandApplyOrderNew: boolean;
  permDemandApplyOrderEdit: boolean;
  permDemandApplyOrderClose: boolean;
  /** A warehouse supplies the shop. */
  isSupplied: boolean;
  /** Such a shop pays its supplier. */
  isJoinShop: boolean;
}

export async function queryDemandApplyDisplayShop(): Promise<DemandApplyDisplayShop> {
  const has = StockPermUtils.hasPermissionAndAbility;
  // The results come in the order of the queries, not in that of their arrival. A new query has to
  // take the same place in both lists.
  const [add, edit, close, warehouseId, joinType] = await Promise.all([
    has('PERM_DEMAND_NEW_DEMAND_ORDER_ADD'),
    has('PERM_DEMAND_NEW_DEMAND_ORDER_EDIT'),
    has('PERM_DEMAND_NEW_DEMAND_ORDER_CLOSE'),
    DemandApplyService.queryStoreRelation(),
    RetailAccount.getShopJoinType(),
  ]);
  // Only a null warehouse means that nobody supplies the shop. Shops of direct sale count as join
  // shops as well.
  return {
    permDemandApplyOrderNew: add,
    permDemandApplyOrderEdit: edit,
    permDemandApplyOrderClose: close,
    isSupplied: warehouseId !== null,
    isJoinShop: joinType === ShopJoinType.joinIn || joinType === ShopJoinType.directSale,
  };
}
