import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The stock pages: the tables of the features, merged. */
export const stockRouters: RouteTable = {
  '//stock/other_out_order_edit': lazyPage(async () => pageOf((await import('./feature/other_out_edit/stockother_out_edit_main_page')).StockotherOutEditMainPage)),
  '//stock/other_in_order_edit': lazyPage(async () => pageOf((await import('./feature/other_in_edit/stock_other_in_edit_main_page')).StockOtherInEditMainPage)),
  '//stock/other_out_order_display': lazyPage(async () => pageOf((await import('./feature/other_out_display/other_out_display_page')).StockOtherOutDisplayPage)),
  '//stock/other_in_order_display': lazyPage(async () => pageOf((await import('./feature/other_in_display/other_in_display_page')).StockOtherInDisplayPage)),
  '//stock/out/order_list': lazyPage(async () => pageOf((await import('./feature/stock_out_display/stock_out_order_list_page')).StockOutOrderListPage)),
};
