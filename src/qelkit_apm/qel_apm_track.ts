import { QelEventTrackerPlugin } from '@/qel_eventtracker_plugin';

export const QelApmTrack = {
  /** Sends a measurement. One that gets lost is no fault of the app, and so no crash report. */
  async trackEvent(eventId: string, data: Record<string, unknown>) {
    try {
      await QelEventTrackerPlugin.trackEvent({ eventTracerType: eventId, extInfo: data, hybridPlatform: 1 });
    } catch (error) {
      console.warn(`The measurement "${eventId}" did not reach the host:`, error);
    }
  },
};
