import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The order pages: the tables of the features, merged. */
export const tradeCommonRouters: RouteTable = {
  '//trade/lot_code_choose': lazyPage(async () => pageOf((await import('./feature/lot_code_choose/lot_code_choose_page')).LotCodeChoosePage)),
};
