import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { StockShopConfigService } from '@/stock_common_plugin/common/service/stock_shop_config_service';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import type {
  CheckOrder,
  CheckOrderPageItem,
} from '@/stock_common_plugin/feature/stock_check/model/check_order';
import type { Id } from '@/toolkit/model';
import type { OrderDisplayState } from '../../common/widget/stock_receipt/display_main/order_display_state';

/** What the page asks of the shop before it shows its checks. */
export interface CheckShop {
  lpnId: Id | null;
  permStockCheckEdit: boolean;
  permStockCheckCancel: boolean;
  /** Whether the shop begins checks of its own. */
  canCreate: boolean;
  /** Who counts sees what the books say; else the check is blind. */
  checkVisible: boolean;
  supportLotCode: boolean;
}

export type CheckDisplayState = OrderDisplayState<CheckOrderPageItem, CheckOrder, CheckShop>;

export async function queryCheckShop(): Promise<CheckShop> {
  const [lpnId, permStockCheckEdit, permStockCheckCancel, checkVisible, supportLotCode] = await Promise.all([
    RetailAccount.getLpnId(),
    StockPermUtils.hasPermissionAndAbility('PERM_STOCK_CHECK_EDIT'),
    StockPermUtils.hasPermissionAndAbility('PERM_STOCK_CHECK_CANCEL'),
    RetailAccount.getBusinessConfig('STOCK', 'STOCK_CHECK_VISIBILITY', false),
    StockShopConfigService.queryLotSupport(),
  ]);
  const canCreate =
    permStockCheckEdit && (await RetailAccount.getBusinessConfig('STOCK', 'STOCK_CREATE_DAILY_CHECK', false));
  return { lpnId, permStockCheckEdit, permStockCheckCancel, canCreate, checkVisible, supportLotCode };
}
