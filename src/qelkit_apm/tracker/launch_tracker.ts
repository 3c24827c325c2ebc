import type { LaunchConfig } from '../qel_apm_config';
import { QelApmTrack } from '../qel_apm_track';

interface LaunchInfo {
  costTime: number;
  previousPage: string | null;
  newPage: string | null;
}

let enabled = false;

export const LaunchTracker = {
  start({ enable }: LaunchConfig) {
    enabled = enable;
  },

  /** Reports how long a page took from `start` until its next frame was drawn, when the host wants to know. */
  measure(start: number, previousPage: string | null, newPage: string | null) {
    if (!enabled) return;
    // A task queued in a frame runs when the frame has been drawn.
    requestAnimationFrame(() =>
      setTimeout(() =>
        LaunchTracker.report({ costTime: Math.round(performance.now() - start), previousPage, newPage }),
      ),
    );
  },

  report({ newPage, previousPage, costTime }: LaunchInfo) {
    void QelApmTrack.trackEvent('VANTU_LAUNCH_PAGE', {
      newPage: newPage ?? 'unknow',
      previousPage: previousPage ?? 'unknow',
      costTime,
    });
  },
};
