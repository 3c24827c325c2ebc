import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The sale pages: the tables of the features, merged. */
export const saleRouters: RouteTable = {
  '//sale/vantu_call_up_page': lazyPage(async () => pageOf((await import('./feature/telephone/telephone_page')).TelephoneCallUpPage)),
};
