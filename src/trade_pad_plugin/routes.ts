import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The order pages: the tables of the features, merged. */
export const tradeRouters: RouteTable = {
  '//trade/fulfill_order_detail': lazyPage(async () => pageOf((await import('./feature/fulfill_order/fulfill_order_detail_page')).FulfillOrderDetailPage)),
  '//trade/fulfill_order_home': lazyPage(async () => pageOf((await import('./feature/fulfill_order/home/fulfill_order_home_page')).FulfillOrderHomePage)),
  '//trade/mini_home': lazyPage(async () => pageOf((await import('./feature/mini_home/mini_home_page')).KQTradeMiniPosOrderPage)),
};
