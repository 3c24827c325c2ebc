/*
 * Sends an event for an edit of sellable stock without waiting for the tracker; the SKU count is 1
 * unless the caller gives another.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';

/** Where stock was changed. */
export enum SellableStockEventFromSource {
  checkoutCounter = 'checkout_counter',
  sellableStock = 'sellable_stock',
}

export const SellableStockEventTrack = {
  trackEvent(from_source: SellableStockEventFromSource, { skuCount = 1 } = {}) {
    void EventTracker.trackEvent('retail_sellable_stock_edit', {
      eventParam: { from_source, sku_count: skuCount },
    });
  },
};
