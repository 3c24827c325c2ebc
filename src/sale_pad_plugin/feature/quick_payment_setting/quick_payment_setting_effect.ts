/*
 * Carries out the two actions of the settings page that reach beyond its state. A retry reloads
 * the three lists side by side and ends when they are all through. Saving builds the config from
 * the methods that are still usable, reports it to the tracker and closes the page with it as the
 * result.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { writeJson } from '@/toolkit/host_link';
import { closePage } from '@/toolkit/page_container';
import { effectTable } from '@/toolkit/page_store';
import { QuickPayButtonConfig } from './model/quick_pay_button_config';
import {
  coupons,
  markPays,
  paySwitches,
  QuickPaymentSettingAction,
  type QuickPaymentSettingState,
  selectedPaymentMethods,
} from './quick_payment_setting_state';

export const quickPaymentSettingEffects = effectTable<QuickPaymentSettingState>()
  .on(QuickPaymentSettingAction.retry, async ({ dispatch }) => {
    await Promise.all([paySwitches, markPays, coupons].map((list) => dispatch(list.reload())));
  })
  .on(QuickPaymentSettingAction.saveQuickPaymentSettings, ({ anchor, state }) => {
    const { businessTemplateType } = state;
    const quickPayConfig = [...selectedPaymentMethods(state)];
    const config = new QuickPayButtonConfig({ quickPayConfig, businessTemplateType }).toJson({ nulls: true });
    // Not awaited, so the page closes without waiting for the tracker.
    void EventTracker.trackEvent('quick_payment_config_event', {
      eventName: '保存的快捷支付方式',
      eventParam: { saved_quick_payment_info: writeJson(config.quickPayConfig) },
      pageType: 'salePage',
      type: 'custom',
    });
    closePage(anchor, config);
  });
