import { RetailAccount, type ShopType } from '@/common_plugin/service/channel/retail_account';
import type { StockShopConfig } from '@/stock_common_plugin/common/model/stock_shop_config';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { allOf } from '@/toolkit/all_of';
import type { Id } from '@/toolkit/model';
import type { AllotVariant, StockAllotOrderPermissions } from '../allot_variants';

/** What the page of transfers knows of the shop and its clerk. */
export interface AllotDisplayShop {
  lpnId: Id | null;
  shopType: ShopType;
  /** Asked for with the first transfer that this shop reviews: it only names a button there. */
  shopConfig?: StockShopConfig;
  permissions: StockAllotOrderPermissions;
}

export const allotDisplayShop = ({ permissions }: AllotVariant): Promise<AllotDisplayShop> => {
  const { hasPermissionAndAbility } = StockPermUtils;
  return allOf({
    lpnId: RetailAccount.getLpnId(),
    shopType: RetailAccount.getShopType(),
    permissions: allOf({
      newOrder: hasPermissionAndAbility(permissions.newOrder),
      outOrder: hasPermissionAndAbility(permissions.outOrder),
      inOrder: hasPermissionAndAbility(permissions.inOrder),
      closeOrder: hasPermissionAndAbility(permissions.closeOrder),
      checkOrder: hasPermissionAndAbility(permissions.checkOrder),
      revertOrder: hasPermissionAndAbility(permissions.revertOrder),
    }),
  });
};
