import { QelApmNavigatorObserver } from '@/qelkit_apm';
import type { PageObserver, PageRoute } from '@/toolkit/page_container';

const log = (callback: string) => (route: PageRoute) => console.log(`${callback}: page = ${route.name}`);

/** Writes to the console which page the clerk is on, and has each opening measured. */
export class AppNavigatorObserver implements PageObserver {
  readonly onPagePush = log('onPagePush');
  readonly onPageHide = log('onPageHide');
  readonly onPagePop = log('onPagePop');
  readonly onForeground = log('onForeground');
  readonly onBackground = log('onBackground');

  onPageShow(route: PageRoute) {
    log('onPageShow')(route);
    QelApmNavigatorObserver.onPageShow(route);
  }
}
