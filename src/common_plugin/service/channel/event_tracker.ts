/*
 * Sends tracking events to the host over its native channel. `EventTracker` fills in what the
 * caller leaves out and passes the whole event on to `RetailNativeChannel`.
 */
import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { bool } from '@/toolkit/model';

interface TrackingEvent {
  eventId: string;
  eventName: string | null;
  eventParam: Record<string, unknown>;
  pageType: string | null;
  type: string | null;
}

const channel = hostChannel('retail_native_channel', { trackEvent: takes<TrackingEvent>().gives(bool) });

export const RetailNativeChannel = {
  callNative: (event: TrackingEvent) => invoke(channel, 'trackEvent', event),
};

/** Tells the host's tracking what the user did. Pages of ours send the type "custom". */
export const EventTracker = {
  trackEvent(eventId: string, event: Partial<Omit<TrackingEvent, 'eventId'>> = {}) {
    // The defaults stand in for omitted or undefined fields, so the host gets every key:
    // `trackEvent('open')` sends an empty `eventParam` and null for the other three.
    const { eventName = null, eventParam = {}, pageType = null, type = null } = event;
    return RetailNativeChannel.callNative({ eventId, eventName, eventParam, pageType, type });
  },
};
