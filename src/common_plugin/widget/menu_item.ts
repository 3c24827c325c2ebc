import { KQIcons, type KQNavigationBarItem } from '@/qelkitplugins_ui';
import { RetailHomeChannel } from '../service/channel/retail_home_channel';

/** Leads a page that the host has opened from its menu: back to that menu. */
export const menuItem: KQNavigationBarItem = {
  text: '菜单',
  icon: KQIcons.dragHandle,
  onPressed: RetailHomeChannel.showMenuBar,
};
