export { QelApm } from './qel_apm';
export { QelApmBinaryMessenger } from './tracker/channel_tracker';
export { IsolateErrorTracker } from './tracker/error_tracker';
export { QelApmNavigatorObserver } from './tracker/navigator_observer';
export { VantuCrash } from './vantu_crash';
