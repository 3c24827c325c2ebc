import type { PageObserver, PageRoute } from '@/toolkit/page_container';
import { StockPermUtils } from '../common/utils/stock_perm_utils';

/** The shop's abilities may have changed while the app was in the background. */
export class AppNavigatorObserver implements PageObserver {
  onForeground({ name }: PageRoute) {
    if (name === '/') void StockPermUtils.getNewSupplyChain();
  }
}
