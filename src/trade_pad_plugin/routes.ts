import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The order pages: the tables of the features, merged. */
export const tradeRouters: RouteTable = {
  '//trade/fulfill_order_detail': lazyPage(async () => pageOf((await import('./feature/fulfill_order/fulfill_order_detail_page')).FulfillOrderDetailPage)),
  '//trade/fulfill_order_home': lazyPage(async () => pageOf((await import('./feature/fulfill_order/home/fulfill_order_home_page')).FulfillOrderHomePage)),
  '//trade/mini_home': lazyPage(async () => pageOf((await import('./feature/mini_home/mini_home_page')).KQTradeMiniPosOrderPage)),
  '//trade/sale_order_detail': lazyPage(async () => pageOf((await import('./feature/sale_order/sale_order_detail_page')).SaleOrderDetailPage)),
  '//trade/change_price_detail': lazyPage(async () => pageOf((await import('./feature/change_price/change_price_page')).ChangePricePage)),
  '//trade/print_goods_select': lazyPage(async () => pageOf((await import('./feature/print_sub_order/print_sub_order_page')).PrintSubOrderPage)),
  '//trade/goods_processing': lazyPage(async () => pageOf((await import('./feature/task/goods_processing_page')).GoodsProcessingPage)),
  '//trade/delivery_history': lazyPage(async () => pageOf((await import('./feature/delivery_history/delivery_history_page')).KQTradeDeliveryHistoryPage)),
  '//trade/new_exchange_goods_list': lazyPage(async () => pageOf((await import('./feature/exchange/exchange_page')).ExchangePage)),
  '//trade/new_exchange_goods_list_v2': lazyPage(async () => pageOf((await import('./feature/exchange/exchange_page')).ExchangePageV2)),
  '//trade/new_exchange_goods_detail_v2': lazyPage(async () => pageOf((await import('./feature/exchange/exchange_detail_v2_page')).ExchangeDetailV2Page)),
};
