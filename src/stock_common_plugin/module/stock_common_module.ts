/*
 * Starts a first read of the supply chain without waiting for it, and registers the observer that
 * repeats it.
 */
import { pageContainer } from '@/toolkit/page_container';
import { StockPermUtils } from '../common/utils/stock_perm_utils';
import { AppNavigatorObserver } from './app_navigator_observer';

export const StockCommonModule = {
  setup() {
    void StockPermUtils.getNewSupplyChain();
    pageContainer.observe(new AppNavigatorObserver());
  },
};
