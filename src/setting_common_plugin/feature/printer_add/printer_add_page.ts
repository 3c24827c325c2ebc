import { page } from '@/toolkit/page_store';
import { printerAddEffects } from './printer_add_effect';
import { PrinterAddState, printerAddReducers } from './printer_add_state';
import { PrinterAddView } from './printer_add_view';

/** Binds a cloud printer to the shop by its number and key. */
export const PrinterAddPage = page({
  initState: ({ args }) => new PrinterAddState(args),
  view: PrinterAddView,
  reducers: printerAddReducers,
  effects: printerAddEffects,
});
