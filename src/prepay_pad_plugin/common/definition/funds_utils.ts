import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { QelPersistencePlugin } from '@/qel_persistence_plugin';

const keyOfShop = async () => {
  const shopId = await RetailAccount.getLpnId();
  return shopId === null ? null : `prepayFundsConfig-${shopId}`;
};

/** The shop's last answer whether amounts of a card can be changed, kept on the tablet the other way round. */
export const FundsUtils = {
  async isFundsEditable(): Promise<boolean> {
    try {
      const key = await keyOfShop();
      return !(key && (await QelPersistencePlugin.getBOOL(key)));
    } catch {
      return true;
    }
  },

  /** Nothing depends on it: the shop is asked again the next time. */
  async updateFundsEditable(isEditable: boolean): Promise<void> {
    try {
      const key = await keyOfShop();
      if (key) await QelPersistencePlugin.setBOOL(key, !isEditable);
    } catch {}
  },
};
