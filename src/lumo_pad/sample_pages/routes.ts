import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** Pages that try out the container and the way to the server, in the counter and in tests. What ships doesn't have them. */
export const sampleRouters: RouteTable =
  import.meta.env.MODE === 'production' || import.meta.env.MODE === 'bench'
    ? {}
    : {
        '//sample/shelf': lazyPage(async () => (await import('./shelf_pages')).shelfPage),
        '//sample/faults': lazyPage(async () => (await import('./faults_page')).faultsPage),
        '//sample/item': lazyPage(async () => (await import('./shelf_pages')).itemPage),
        '//sample/devices': lazyPage(async () => pageOf((await import('./devices_page')).DevicesPage)),
        '//sample/scanner': lazyPage(async () => (await import('./scanner_page')).scannerPage),
        '//sample/server': lazyPage(async () => (await import('./server_page')).serverPage),
        '//sample/stock': lazyPage(async () => (await import('./stock/stock_page')).stockPage),
        '//sample/photos': lazyPage(async () => (await import('./photos_page')).photosPage),
      };
