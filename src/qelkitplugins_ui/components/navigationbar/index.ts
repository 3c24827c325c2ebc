export { KQNavigationBar, type KQNavigationBarProps } from './kq_navigation_bar';
export { goBackItem, type KQNavigationBarItem } from './kq_navigation_bar_item';
