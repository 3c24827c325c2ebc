import { page } from '@/toolkit/page_store';
import { printerSettingEffects } from './printer_setting_effect';
import { PrinterSettingStateV3, printer, printerSettingReducers, rules } from './printer_setting_state';
import { PrinterSettingView } from './printer_setting_view';

/** The settings of a printer that hangs on the till, with its rules. */
export const PrinterSettingV3Page = page({
  initState: ({ args }) => new PrinterSettingStateV3(args),
  view: PrinterSettingView,
  loads: [printer, rules],
  reducers: printerSettingReducers,
  effects: printerSettingEffects,
});
