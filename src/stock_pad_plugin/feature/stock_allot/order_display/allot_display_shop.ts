import { RetailAccount, type ShopType } from '@/common_plugin/service/channel/retail_account';
import type { StockShopConfig } from '@/stock_common_plugin/common/model/stock_shop_config';
import { StockShopConfigService } from '@/stock_common_plugin/common/service/stock_shop_config_service';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import type { Id } from '@/toolkit/model';
import type { AllotVariant, StockAllotOrderPermissions } from '../allot_variants';

/** What the page of transfers knows of the shop and its clerk. */
export interface AllotDisplayShop {
  lpnId: Id | null;
  shopType: ShopType;
  shopConfig: StockShopConfig;
  permissions: StockAllotOrderPermissions;
}

async function permissionsOf(names: AllotVariant['permissions']) {
  const asked = Object.entries(names).map(
    async ([right, name]) => [right, await StockPermUtils.hasPermissionAndAbility(name)] as const,
  );
  return Object.fromEntries(await Promise.all(asked)) as StockAllotOrderPermissions;
}

export async function allotDisplayShop({ permissions: names }: AllotVariant): Promise<AllotDisplayShop> {
  const [lpnId, shopType, shopConfig, permissions] = await Promise.all([
    RetailAccount.getLpnId(),
    RetailAccount.getShopType(),
    StockShopConfigService.queryShopConfig(),
    permissionsOf(names),
  ]);
  return { lpnId, shopType, shopConfig, permissions };
}
