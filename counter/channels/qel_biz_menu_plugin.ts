import { readSetting } from '../host/settings';
import { twin } from '../host/twin';

/** The shop's subscription to an ability: 1 has it, 2 expired, 3 never ordered. */
export const abilityName = (key: string) => `ability/${key}`;

export default twin('qel_biz_menu_plugin', {
  getShopAbilityStatus: ({ menuItemKey }) => readSetting(abilityName(menuItemKey), 1),
  hasPermission: ({ menuItemKey }) => readSetting(menuItemKey, true),
});
