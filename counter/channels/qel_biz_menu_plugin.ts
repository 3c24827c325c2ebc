/*
 * Answers what a menu item's status is and whether it is permitted, by the item's key.
 */
import { abilityStatus, hasPermission } from '../host/menu_items';
import { twin } from '../host/twin';

export default twin('qel_biz_menu_plugin', {
  getShopAbilityStatus: ({ menuItemKey }) => abilityStatus(menuItemKey),
  hasPermission: ({ menuItemKey }) => hasPermission(menuItemKey),
});
