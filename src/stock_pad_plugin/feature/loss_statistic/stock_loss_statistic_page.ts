/*
 * Joins state, view, report loader, reducers and effects into the statistics page; the view
 * dispatches searches, the effects load the report, and the view shows the result.
 */
import { page } from '@/toolkit/page_store';
import { lossStatisticEffects } from './stock_loss_statistic_effect';
import { lossStatisticReducers, report, StockLossStatisticState } from './stock_loss_statistic_state';
import { StockLossStatisticView } from './stock_loss_statistic_view';

/** What was lost in a period, and why. */
export const StockLossStatisticPage = page({
  initState: () => new StockLossStatisticState(),
  view: StockLossStatisticView,
  loads: [report],
  reducers: lossStatisticReducers,
  effects: lossStatisticEffects,
});
