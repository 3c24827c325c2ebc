import { page } from '@/toolkit/page_store';
import { lossStatisticEffects } from './stock_loss_statistic_effect';
import { lossStatisticReducers, StockLossStatisticState } from './stock_loss_statistic_state';
import { StockLossStatisticView } from './stock_loss_statistic_view';

/** What was lost in a period, and why. */
export const StockLossStatisticPage = page({
  initState: () => new StockLossStatisticState(),
  view: StockLossStatisticView,
  reducers: lossStatisticReducers,
  effects: lossStatisticEffects,
});
