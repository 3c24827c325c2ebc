export { NO_PERMISSION, QelBizMenuPlugin, ShopAbilityStatus } from './qel_biz_menu_plugin';
