/*
 * Wires the stock movement page together: the state starts from the opener's arguments, the view
 * draws it, `flow` loads the movements page by page, and one effect fetches the business types
 * that the type filter offers.
 */
import { StockFlowService } from '@/stock_common_plugin/feature/stock_flow/service/stock_flow_service';
import { effectTable, Lifecycle, page } from '@/toolkit/page_store';
import { flow, StockFlowAction, StockFlowState, stockFlowReducers } from './stock_flow_state';
import { StockFlowView } from './stock_flow_view';

const types = effectTable<StockFlowState>().on(Lifecycle.initState, async ({ dispatch }) => {
  dispatch(StockFlowAction.updateBusinessTypeList(await StockFlowService.requestStockFlowBusinessTypeList()));
});

/** What has moved the stock of one goods. */
export const StockFlowPage = page({
  initState: ({ args }) => new StockFlowState(args),
  view: StockFlowView,
  loads: [flow],
  reducers: stockFlowReducers,
  effects: types,
});
