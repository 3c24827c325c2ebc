import { page } from '@/toolkit/page_store';
import { printerSettingV2Effects } from './printer_setting_v2_effect';
import { PrinterSettingV2State, printerSettingV2Reducers, rules } from './printer_setting_v2_state';
import { PrinterSettingV2View } from './printer_setting_v2_view';

/** The settings of a printer that the shop has, and the rules that it prints by. */
export const PrinterSettingV2Page = page({
  initState: ({ args }) => new PrinterSettingV2State(args),
  view: PrinterSettingV2View,
  loads: [rules],
  reducers: printerSettingV2Reducers,
  effects: printerSettingV2Effects,
});
