/*
 * Reports the entry of a page and clicks on tabs to EventTracker, each under a fixed id with a
 * Chinese display name; only the clicks carry parameters.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';

/** What the clerk does on the page of fulfilments. */
export const TradeEventTracker = {
  enterFulfillPage: () => EventTracker.trackEvent('enter_fulfill_page', { eventName: '进入订单发货' }),
  fulfillOrderSubTabClick: (tabId: number, tabName: string) =>
    EventTracker.trackEvent('fulfill_sub_tab_click', {
      eventName: '订单发货subTab点击',
      eventParam: { tab_id: tabId, tab_name: tabName },
    }),
  tabSwitchClick: (type: string) =>
    EventTracker.trackEvent('tab_switch_click', { eventName: 'tab切换点击', eventParam: { type } }),
};
