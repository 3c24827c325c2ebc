import { ExceptionLevel } from '@/qel_eventtracker_plugin';
import { ViewBoundary } from '@/toolkit/view_boundary';
import { QelkitError, VantuCrash } from '../vantu_crash';

/** Takes up every error that nothing in the app has caught: of scripts, event handlers, timers and promises. */
export const IsolateErrorTracker = {
  /** Told of each promise that fails with nobody to hear it: true when the user knows, and no report is needed. */
  isSaid: (_error: unknown): boolean => false,

  start() {
    window.addEventListener('error', onError);
    window.addEventListener('unhandledrejection', onRejection);
  },
};

function onError({ error, message, filename, lineno, colno }: ErrorEvent) {
  // A notice of the browser about its own layout work. Nothing was thrown.
  if (!error && message.startsWith('ResizeObserver loop')) return;
  if (error == null) void VantuCrash.reportError(message, `at ${filename}:${lineno}:${colno}`);
  else void VantuCrash.reportError(error);
}

function onRejection({ reason }: PromiseRejectionEvent) {
  if (!IsolateErrorTracker.isSaid(reason)) void VantuCrash.reportError(reason);
}

/** Takes up the views that fail to build. */
export const VantuErrorWidgetTracker = {
  start() {
    ViewBoundary.onFailure = (error) => {
      console.error('A view failed to build and is a white box now:', error);
      void VantuCrash.reportError(new QelkitError(error, ExceptionLevel.error));
    };
  },
};
