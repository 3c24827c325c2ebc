import { afterFrame } from '@/toolkit/after_frame';
import { isPageLoading } from '@/toolkit/page_container';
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

  /** Reports how long a page took from `start` until it was drawn, when the host wants to know. */
  measure(start: number, previousPage: string | null, newPage: string | null) {
    if (!enabled) return;
    afterFrame(() => {
      // Only a notice stands there yet.
      if (isPageLoading()) return LaunchTracker.measure(start, previousPage, newPage);
      LaunchTracker.report({ costTime: Math.round(performance.now() - start), previousPage, newPage });
    });
  },

  report({ newPage, previousPage, costTime }: LaunchInfo) {
    void QelApmTrack.trackEvent('VANTU_LAUNCH_PAGE', {
      newPage: newPage ?? 'unknow',
      previousPage: previousPage ?? 'unknow',
      costTime,
    });
  },
};
