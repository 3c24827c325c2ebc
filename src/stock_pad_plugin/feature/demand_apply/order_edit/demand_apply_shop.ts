import { RetailAccount, ShopJoinType } from '@/common_plugin/service/channel/retail_account';
import type { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import type { DemandApplyOrderGoods } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_goods';
import { DemandApplyService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_service';
import { PurchaseService } from '@/stock_common_plugin/feature/purchase/service/purchase_service';
import type { StockTemplateItem } from '@/stock_common_plugin/feature/stock_template/model/stock_template';
import { StockFormTemplateService } from '@/stock_common_plugin/feature/stock_template/service/supply_form_template_service';
import { SettlementWay } from '@/stock_common_plugin/feature/vendor/model/settlement_way';
import type { OrderEditState } from '../../../common/widget/stock_receipt/edit_main';

export interface DemandApplyShop {
  joinType: ShopJoinType;
  /** Unknown for a saved order: it keeps the price type that this decides on. */
  settlementWay: SettlementWay;
  /** Nobody can ask for more than the supplier can allocate. */
  allocatableStockLimit: boolean;
  /** The columns of the goods, with which of them the shop wants to see. */
  columns: readonly StockTemplateItem[];
}

export type DemandApplyOrder = OrderEditState<DemandApplyOrderDetail, DemandApplyOrderGoods, DemandApplyShop>;

export async function queryDemandApplyShop(isSaved = false): Promise<DemandApplyShop> {
  const [joinType, settlementWay, setting, template] = await Promise.all([
    RetailAccount.getShopJoinType(),
    isSaved ? SettlementWay.unknow : DemandApplyService.querySettlement(),
    // Without these two, goods can still be asked for.
    PurchaseService.queryPurchaseSetting().catch(() => null),
    StockFormTemplateService.queryStockTemplate().catch(() => null),
  ]);
  return {
    joinType,
    settlementWay,
    allocatableStockLimit: setting?.allocatableStockLimit ?? false,
    columns: template?.list ?? [],
  };
}

/** Franchises, and stores that pay first, are not supplied at cost. */
export const isCostPriceAllowed = ({ joinType, settlementWay }: DemandApplyShop) =>
  joinType === ShopJoinType.directSale
    ? settlementWay !== SettlementWay.moneyFirst
    : joinType !== ShopJoinType.joinIn;
