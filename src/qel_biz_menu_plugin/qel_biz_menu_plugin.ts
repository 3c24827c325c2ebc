import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { bool, int } from '@/toolkit/model';

/** The state of the shop's subscription to an ability. */
export enum ShopAbilityStatus {
  Normal = 'ShopAbilityStatus.Normal',
  OutOfDate = 'ShopAbilityStatus.OutOfDate',
  UnOrder = 'ShopAbilityStatus.UnOrder',
  /** The host gave an answer that we don't know, or none. */
  Undefined = 'ShopAbilityStatus.Undefined',
}

const statusByHostCode: Record<number, ShopAbilityStatus> = {
  1: ShopAbilityStatus.Normal,
  2: ShopAbilityStatus.OutOfDate,
  3: ShopAbilityStatus.UnOrder,
};

/** Said to a clerk who may not do what he has tapped. */
export const NO_PERMISSION = '暂无权限，请联系管理员开通';

const channel = hostChannel('qel_biz_menu_plugin', {
  getShopAbilityStatus: takes<{ menuItemKey: string }>().gives(int),
  hasPermission: takes<{ menuItemKey: string }>().gives(bool.or(false)),
});

/** What the shop has subscribed to and what the signed-in clerk may do. Keys are the host's, like "PERM_GOODS_CENTER_ADD". */
export const QelBizMenuPlugin = {
  async getShopAbilityStatus(menuItemKey: string): Promise<ShopAbilityStatus> {
    const code = await invoke(channel, 'getShopAbilityStatus', { menuItemKey });
    return (code !== null && statusByHostCode[code]) || ShopAbilityStatus.Undefined;
  },

  hasPermission(menuItemKey: string): Promise<boolean> {
    return invoke(channel, 'hasPermission', { menuItemKey });
  },
};
