import { useEffect } from 'preact/compat';
import { layerOf } from './open_layer';
import { doubleTap } from './opening';

/** Pixels that lie at most between the two taps of a double tap. */
const NEAR = 24;

/** What is kept of a tap. The event itself would keep its page in memory, with all that stood there. */
interface Tap {
  at: number;
  x: number;
  y: number;
  layer: number | undefined;
  /** Whether it has pressed something that is marked `data-once`. */
  isOnce: boolean;
}

/** Of a mouse the browser counts the clicks itself; of a finger it doesn't. */
function isSecond(event: MouseEvent, first: Tap) {
  if ((event as PointerEvent).pointerType === 'mouse') return event.detail > 1;
  const distance = Math.hypot(event.clientX - first.x, event.clientY - first.y);
  return event.timeStamp - first.at < doubleTap && distance < NEAR;
}

/** Whether the first tap may have brought something else under the finger. */
const mayHitAnother = (tap: Tap, first: Tap) => first.isOnce || first.layer !== tap.layer;

/**
 * The second tap of a double tap counts only where the first one fell: one on "保存" must not press what the page has
 * left behind by closing, nor what it has opened. Where each tap is meant, as on a back arrow, stands `data-repeats`.
 * After a tap on what is marked `data-once` it never counts: of "移除" the next line's may have come under the finger.
 */
export function useSecondTap(listen: boolean) {
  useEffect(() => {
    if (!listen) return;
    let last: Tap | null = null;
    const onClick = (event: MouseEvent) => {
      const { target } = event;
      // Keys and scripts click without a finger.
      if (event.detail === 0 || !(target instanceof Element)) return;
      const tap = {
        at: event.timeStamp,
        x: event.clientX,
        y: event.clientY,
        layer: layerOf(target)?.id,
        isOnce: target.closest('[data-once]') !== null,
      };
      if (last && mayHitAnother(tap, last) && isSecond(event, last) && !target.closest('[data-repeats]')) {
        last = { ...tap, layer: last.layer, isOnce: false };
        event.preventDefault();
        event.stopImmediatePropagation();
        // The Enter that a scan gun types after each code would press a button that has the focus, or open a keypad.
        target.closest<HTMLElement>('button, [role=button], [readonly]')?.blur();
        return;
      }
      // Who taps beside a pop-up to close it taps again for what lies there.
      last = target.matches('[data-barrier]') ? null : tap;
    };
    document.addEventListener('click', onClick, true);
    return () => document.removeEventListener('click', onClick, true);
  }, [listen]);
}
