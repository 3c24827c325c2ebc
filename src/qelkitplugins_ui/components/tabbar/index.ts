export type { KQTab, KQTabBarIndicatorStyle } from './kq_tab_bar';
export { KQTabBar } from './kq_tab_bar';
export { TabBarView } from './tab_bar_view';
export { DefaultTabController, TabController } from './tab_controller';
