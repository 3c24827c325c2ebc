import { page } from '@/toolkit/page_store';
import { stockBatchEditEffects } from './stock_batch_edit_dialog_effect';
import {
  type StockBatchEditArguments,
  StockBatchEditDialogState,
  stockBatchEditReducers,
} from './stock_batch_edit_dialog_state';
import { StockBatchEditDialogView } from './stock_batch_edit_dialog_view';

/** New stock for many SKUs. It closes with the ids of their goods once all of it is saved. */
export const StockBatchEditDialogPage = page({
  initState: ({ args }) => new StockBatchEditDialogState(args.options as StockBatchEditArguments),
  view: StockBatchEditDialogView,
  reducers: stockBatchEditReducers,
  effects: stockBatchEditEffects,
});
