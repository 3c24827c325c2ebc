import { page } from '@/toolkit/page_store';
import { quickPaymentSettingEffects } from './quick_payment_setting_effect';
import {
  coupons,
  markPays,
  paySwitches,
  QuickPaymentSettingState,
  quickPaymentSettingReducers,
} from './quick_payment_setting_state';
import { QuickPaymentSettingView } from './quick_payment_setting_view';

/** Which buttons the checkout offers for a payment by one tap, and in what order. */
export const QuickPaymentSettingPage = page({
  initState: ({ args }) => new QuickPaymentSettingState(args),
  view: QuickPaymentSettingView,
  loads: [paySwitches, markPays, coupons],
  reducers: quickPaymentSettingReducers,
  effects: quickPaymentSettingEffects,
});
