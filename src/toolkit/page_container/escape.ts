/*
 * Turns Escape into a click on the barrier of the topmost layer that is neither covered nor
 * closing.
 */
import { useEffect } from 'preact/compat';

/** Escape taps beside the top layer. */
export function useEscape(listen: boolean) {
  useEffect(() => {
    if (!listen) return;
    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing) return;
      const barriers = [...document.querySelectorAll<HTMLElement>('[data-barrier]')];
      // Document order puts the newest layer last, so `pop` finds the topmost barrier.
      barriers
        .filter((barrier) => !barrier.closest('[data-covered], [data-closing]'))
        .pop()
        ?.click();
    };
    document.addEventListener('keydown', onKeyDown);
    return () => document.removeEventListener('keydown', onKeyDown);
  }, [listen]);
}
