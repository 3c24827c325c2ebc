import { useEffect } from 'preact/compat';
import { listen } from '../listen';
import { layerOf } from './open_layer';
import { doubleTap } from './opening';

/** Pixels that lie at most between the two taps of a double tap. */
const NEAR = 24;

/** What is kept of a tap. The event itself would keep its page in memory, with all that stood there. */
interface Tap {
  /** When the finger has left. */
  at: number;
  x: number;
  y: number;
  layer: number | undefined;
  /** The control that it has pressed, held weakly: it may leave the page. Null when it has pressed none. */
  pressed: WeakSet<Element> | null;
  /** Whether it has pressed something that is marked `data-once`. */
  isOnce: boolean;
}

const controlOf = (element: Element | null) =>
  element?.closest('button, input, textarea, [tabindex="0"]') ?? null;

function tapOf(event: MouseEvent, target: Element): Tap {
  const control = controlOf(target);
  return {
    at: event.timeStamp,
    x: event.clientX,
    y: event.clientY,
    layer: layerOf(target)?.id,
    pressed: control && new WeakSet([control]),
    isOnce: target.closest('[data-once]') !== null,
  };
}

/**
 * Whether something else has come to where a tap fell. On the border of two keys the next tap can hit the other one, while
 * the first still lies where it was.
 */
function hasAnotherCome({ layer, pressed, x, y }: Tap, target: Element) {
  if (layer !== layerOf(target)?.id) return true;
  const there = controlOf(document.elementFromPoint(x, y));
  if (!pressed) return there !== null;
  return [there, controlOf(target)].every((control) => !control || !pressed.has(control));
}

/**
 * The second tap of a double tap counts only where the first one fell, and so do all that follow without a pause: those
 * on "保存" must not press what the page has left behind by closing, nor what it has opened, and those on "审核通过" not
 * that of the next order. Where each tap is meant, as on a back arrow, stands `data-repeats`.
 * After a tap on what is marked `data-once` the second never counts: of "移除" the next line's may have come under the
 * finger.
 */
export function useSecondTap(isOn: boolean) {
  useEffect(() => {
    if (!isOn) return;
    let last: Tap | null = null;
    /** When the finger has come down. */
    let downAt = 0;

    /** Of a mouse the browser counts the clicks itself; of a finger it doesn't. */
    const isSecond = (event: MouseEvent, first: Tap) => {
      if ((event as PointerEvent).pointerType === 'mouse') return event.detail > 1;
      const distance = Math.hypot(event.clientX - first.x, event.clientY - first.y);
      return downAt - first.at < doubleTap && distance < NEAR;
    };
    const isStray = (event: MouseEvent, target: Element, first: Tap) =>
      isSecond(event, first) &&
      !target.closest('[data-repeats]') &&
      (first.isOnce || hasAnotherCome(first, target));

    const onPointerDown = (event: PointerEvent) => {
      downAt = event.timeStamp;
      // The keys of a keypad that has just opened act as soon as they are touched.
      if (last && isStray(event, event.target as Element, last)) event.stopImmediatePropagation();
    };
    const onClick = (event: MouseEvent) => {
      const { target } = event;
      // Keys and scripts click without a finger.
      if (event.detail === 0 || !(target instanceof Element)) return;
      const tap = tapOf(event, target);
      if (layerOf(target)?.options.slot === 'loading') {
        // Who taps on while the box covers the page makes no pause.
        if (last && isSecond(event, last)) last = { ...last, at: tap.at };
      } else if (last && isStray(event, target, last)) {
        // After `data-once` only the second tap is held back, else all until a pause.
        last = last.isOnce ? { ...tap, layer: last.layer, isOnce: false } : { ...last, at: tap.at };
        event.preventDefault();
        event.stopImmediatePropagation();
        // The Enter that a scan gun types after each code would press a button that has the focus, or open a keypad.
        target.closest<HTMLElement>('button, [role=button], [readonly]')?.blur();
      } else {
        // Who taps beside a pop-up to close it taps again for what lies there.
        last = target.matches('[data-barrier]') ? null : tap;
      }
    };
    return listen(document, { pointerdown: onPointerDown, click: onClick }, { capture: true });
  }, [isOn]);
}
