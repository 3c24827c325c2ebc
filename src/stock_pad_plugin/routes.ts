import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The stock pages: the tables of the features, merged. */
export const stockRouters: RouteTable = {
  '//stock/other_out_order_edit': lazyPage(async () => pageOf((await import('./feature/other_out_edit/stockother_out_edit_main_page')).StockotherOutEditMainPage)),
  '//stock/other_in_order_edit': lazyPage(async () => pageOf((await import('./feature/other_in_edit/stock_other_in_edit_main_page')).StockOtherInEditMainPage)),
};
