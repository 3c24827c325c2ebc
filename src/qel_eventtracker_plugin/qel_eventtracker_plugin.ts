/*
 * Passes crash reports and events on to the host's tracker over one channel. Both methods wait for
 * the host and drop its answer, but a failed call rejects, so callers have to handle that.
 */
import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';

export enum ExceptionLevel {
  error = 'ExceptionLevel.error',
  warning = 'ExceptionLevel.warning',
}

export interface CrashReport {
  message: string;
  cause: string;
  trace: { library: string; line: number; method: string; class: string | null }[];
  crash_type: string;
}

const channel = hostChannel('qel_eventtracker_plugin', {
  trackCrashReport: takes<{ eventParam: CrashReport; exceptionLevel: 0 | 1 }>().gives(any),
  trackEvent: takes<Record<string, unknown>>().gives(any),
});

/** The host's event tracker, where crash reports and measurements go. */
export const QelEventTrackerPlugin = {
  async trackCrashReport(report: CrashReport, level: ExceptionLevel) {
    // The host takes a number, not the enum's text: `error` goes out as 0 and `warning` as 1.
    const exceptionLevel = level === ExceptionLevel.error ? 0 : 1;
    await invoke(channel, 'trackCrashReport', { eventParam: report, exceptionLevel });
  },

  async trackEvent(eventParam: Record<string, unknown>) {
    // The fields around `eventParam` are the same for every event, so events can be told apart
    // only by what the caller puts in it.
    await invoke(channel, 'trackEvent', {
      eventId: 'apm_event_tag',
      eventName: '',
      eventType: 4,
      pageType: '',
      eventParam,
    });
  },
};
