import { QelBizMenuPlugin, ShopAbilityStatus } from '@/qel_biz_menu_plugin';

export const StockPermUtils = {
  /** Whether the shop works with the new supply chain; false until the host has answered. */
  isNewSupplyChain: false,

  /** Asks the host anew. A failure leaves the answer as it was. */
  async getNewSupplyChain(): Promise<boolean> {
    const status = await QelBizMenuPlugin.getShopAbilityStatus('PERM_NEW_SUPPLY_CHAIN_ABILITY');
    StockPermUtils.isNewSupplyChain = status === ShopAbilityStatus.Normal;
    return StockPermUtils.isNewSupplyChain;
  },
};
