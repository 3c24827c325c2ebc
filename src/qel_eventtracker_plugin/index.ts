export { type CrashReport, ExceptionLevel, QelEventTrackerPlugin } from './qel_eventtracker_plugin';
