import type { RootOptions } from 'react-dom/client';
import { ExceptionLevel } from '@/qel_eventtracker_plugin';
import { QelkitError, VantuCrash } from '../vantu_crash';

/** Takes up every error that nothing in the app has caught: of scripts, event handlers, timers and promises. */
export const IsolateErrorTracker = {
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
  void VantuCrash.reportError(reason);
}

/** The last failure of each boundary: while it stays the same, drawing the view anew tells nothing new. */
const failures = new WeakMap<object, string>();

/** What a React root needs so that views which fail to build are reported, each failure once. */
export const VantuErrorWidgetTracker: { rootOptions: RootOptions } = {
  rootOptions: {
    onCaughtError(error, { componentStack, errorBoundary }) {
      if (errorBoundary) {
        if (failures.get(errorBoundary) === String(error)) return;
        failures.set(errorBoundary, String(error));
      }
      console.error('A view failed to build and is a white box now:', error, componentStack);
      void VantuCrash.reportError(new QelkitError(error, ExceptionLevel.error));
    },
  },
};
