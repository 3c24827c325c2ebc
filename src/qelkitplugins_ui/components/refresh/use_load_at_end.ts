import { type RefObject, useEffect } from 'react';
import type { PullFrame } from './pull_frame';
import type { RefreshViewState } from './refresh_view_state';

/** Loads more when the end of the list comes into view: once for each time that it does. */
export function useLoadAtEnd(
  frame: PullFrame | null,
  footer: RefObject<HTMLElement | null>,
  view: RefreshViewState | null,
) {
  useEffect(() => {
    if (!frame || !footer.current || !view) return;
    const observer = new IntersectionObserver(
      ([entry]) => {
        // Of a short list the end is always in view: it loads when it is pulled.
        if (entry?.isIntersecting && frame.maxScroll > 0) view.dispatch({ type: 'start', end: 'footer' });
      },
      { root: frame.scroller },
    );
    observer.observe(footer.current);
    return () => observer.disconnect();
  }, [frame, footer, view]);
}
