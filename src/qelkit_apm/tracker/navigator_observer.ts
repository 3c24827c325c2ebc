import type { PageObserver, PageRoute } from '@/toolkit/page_container';
import { LaunchTracker } from './launch_tracker';

let shown: PageRoute | null = null;
/** What the next measurement names as its previous page; null before the first one. */
let currentRouteName: string | null = null;
let opening: { route: PageRoute; start: number } | null = null;

/** Watches the pages of the container, to measure how long each takes to appear. */
export class QelApmNavigatorObserver implements PageObserver {
  onPagePush(route: PageRoute) {
    opening = { route, start: performance.now() };
  }

  onPagePop(route: PageRoute) {
    // A page that closes beneath the top one was replaced by it. The host's reports count on its name from here on.
    if (route !== shown) currentRouteName = route.name ?? '';
  }

  /** A page appears. One that was just opened is measured from its opening on. */
  static onPageShow(route: PageRoute) {
    const start = opening?.route === route ? opening.start : performance.now();
    LaunchTracker.measure(start, currentRouteName, route.name);
    opening = null;
    shown = route;
    currentRouteName = route.name ?? '';
  }
}
