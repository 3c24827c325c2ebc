import { NO_PERMISSION, QelBizMenuPlugin, ShopAbilityStatus } from '@/qel_biz_menu_plugin';

/** Said to a clerk who may see an order, but not do this with it. */
export const NOT_ALLOWED = '暂无此操作权限';

export const StockPermUtils = {
  /** Whether the shop works with the new supply chain; false until the host has answered. */
  isNewSupplyChain: false,

  /** Asks the host anew. A failure leaves the answer as it was. */
  async getNewSupplyChain(): Promise<boolean> {
    const status = await QelBizMenuPlugin.getShopAbilityStatus('PERM_NEW_SUPPLY_CHAIN_ABILITY');
    StockPermUtils.isNewSupplyChain = status === ShopAbilityStatus.Normal;
    return StockPermUtils.isNewSupplyChain;
  },

  /** Why the clerk may not do this; null when he may. */
  permissionAndAbilityNotice: async (permissionKey: string) =>
    (await QelBizMenuPlugin.hasPermission(permissionKey)) ? null : NO_PERMISSION,

  hasPermissionAndAbility: async (permissionKey: string) =>
    (await StockPermUtils.permissionAndAbilityNotice(permissionKey)) === null,
};
