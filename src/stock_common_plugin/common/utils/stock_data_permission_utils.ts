import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { QelPersistencePlugin, remembered } from '@/qel_persistence_plugin';
import { DataPermissionService } from '../service/data_permission_service';

/** Of the clerk who is here now: an answer that comes late may be about the one before. */
let currentKey = '';

export const StockDataPermissionUtils = {
  /** Whether the clerk may see purchase prices. */
  hasPurchasePricePermission: false,

  /**
   * Takes what the server last said of this clerk in this shop, and then asks it anew. Fails when it doesn't answer: an
   * order would be booked at prices that nobody has seen.
   */
  async updatePurchasePriceDataPermission(): Promise<boolean> {
    // Another clerk may have been here before, who was allowed more.
    StockDataPermissionUtils.hasPurchasePricePermission = false;
    const [accountId, shopId] = await Promise.all([RetailAccount.accountId(), RetailAccount.getLpnId()]);
    const key = `${accountId ?? ''}${shopId ?? 0}purchasePrice`;
    currentKey = key;
    const allow = (isAllowed: boolean) => {
      if (key === currentKey) StockDataPermissionUtils.hasPurchasePricePermission = isAllowed;
    };
    allow((await remembered(QelPersistencePlugin.getBOOL(key))) ?? false);

    let isAllowed = false;
    try {
      isAllowed = await DataPermissionService.hasPurchasePriceDataPermission();
    } finally {
      allow(isAllowed);
      void QelPersistencePlugin.setBOOL(key, isAllowed);
    }
    return isAllowed;
  },
};
