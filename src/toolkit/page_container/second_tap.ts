import { useEffect } from 'preact/compat';
import { doubleTap } from './opening';

/** Pixels that lie at most between the two taps of a double tap. */
const NEAR = 24;

interface Tap {
  event: MouseEvent;
  layer: Element | null;
}

/** Of a mouse the browser counts the clicks itself; of a finger it doesn't. */
function isSecond(event: MouseEvent, first: MouseEvent) {
  if ((event as PointerEvent).pointerType === 'mouse') return event.detail > 1;
  const distance = Math.hypot(event.clientX - first.clientX, event.clientY - first.clientY);
  return event.timeStamp - first.timeStamp < doubleTap && distance < NEAR;
}

/**
 * The second tap of a double tap counts only where the first one fell: one on "保存" must not press what the page has
 * left behind by closing, nor what it has opened. Where each tap is meant, as on a back arrow, stands `data-repeats`.
 */
export function useSecondTap(listen: boolean) {
  useEffect(() => {
    if (!listen) return;
    let last: Tap | null = null;
    const onClick = (event: MouseEvent) => {
      const { target } = event;
      // Keys and scripts click without a finger.
      if (event.detail === 0 || !(target instanceof Element)) return;
      const layer = target.closest('[data-layer]');
      if (last && last.layer !== layer && isSecond(event, last.event) && !target.closest('[data-repeats]')) {
        last.event = event;
        event.preventDefault();
        event.stopImmediatePropagation();
        return;
      }
      // Who taps beside a pop-up to close it taps again for what lies there.
      last = target.matches('[data-barrier]') ? null : { event, layer };
    };
    document.addEventListener('click', onClick, true);
    return () => document.removeEventListener('click', onClick, true);
  }, [listen]);
}
