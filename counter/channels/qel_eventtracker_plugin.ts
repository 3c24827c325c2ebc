/*
 * Writes the app's tracking events and crash reports into the host's journal, crashes at the error
 * level.
 */
import { writeJson } from '@/toolkit/host_link';
import { logLine } from '../host/journal';
import { twin } from '../host/twin';

export default twin('qel_eventtracker_plugin', {
  trackEvent: ({ eventId, eventParam }) => logLine('tracking', `${eventId} ${writeJson(eventParam)}`),
  trackCrashReport: ({ eventParam }) =>
    logLine('crash', `${eventParam.crash_type}: ${eventParam.message}\n${eventParam.cause}`, 'error'),
});
