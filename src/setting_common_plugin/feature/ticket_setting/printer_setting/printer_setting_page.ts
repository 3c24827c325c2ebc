/*
 * Ties the parts of the printer settings page together: actions from the view run through the
 * effects, and accepted changes come back through the reducers.
 */
import { page } from '@/toolkit/page_store';
import { printerSettingEffects } from './printer_setting_effect';
import { PrinterSettingState, printerSettingReducers } from './printer_setting_state';
import { PrinterSettingView } from './printer_setting_view';

/** The settings of a printer that the host knows. */
export const PrinterSettingPage = page({
  initState: ({ args }) => new PrinterSettingState(args),
  view: PrinterSettingView,
  reducers: printerSettingReducers,
  effects: printerSettingEffects,
});
