import { useEffect } from 'preact/compat';
import { listen } from '../listen';
import { layerOf } from './open_layer';
import { doubleTap } from './opening';

/** Pixels that lie at most between the taps of a double tap. */
const NEAR = 24;
/** The same where both fall on one control, over which a hasty finger wanders. */
const NEAR_ON_CONTROL = 60;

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
  element?.closest('button, input, textarea, [role][tabindex="0"]') ?? null;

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

/** What lies by now where a tap fell. */
const controlAt = ({ x, y }: Tap) => controlOf(document.elementFromPoint(x, y));

function isNear({ clientX, clientY, target }: MouseEvent, first: Tap) {
  const distance = Math.hypot(clientX - first.x, clientY - first.y);
  const control = controlOf(target as Element);
  // What the first tap has opened is soon seen, and the next one meant for it.
  const mayWander = control === controlAt(first) && (!control || layerOf(control)?.id === first.layer);
  return distance < (mayWander ? NEAR_ON_CONTROL : NEAR);
}

/** Whether the finger would press something else than the first tap has. */
function hasAnotherCome(first: Tap, target: Element) {
  const { layer, pressed } = first;
  if (layer !== layerOf(target)?.id) return true;
  const control = controlOf(target);
  if (!pressed) return !!control?.matches('[data-job]');
  // On the border of two keys the next tap can hit the other one, while the first still lies where it was.
  return ![control, controlAt(first)].some((there) => there && pressed.has(there));
}

/**
 * Quick taps on one place press only what the first one has pressed. If that was nothing, they press what has come there
 * since, but do no job (`data-job`), and nothing in a page or pop-up that has opened meanwhile.
 *
 * So those on "保存" don't press what the page has left behind by closing, nor those on "审核通过" that of the next order.
 * Where each tap is meant, as on a back arrow, stands `data-repeats`. After a tap on what is marked `data-once` the second
 * never counts: of "移除" the next line's may have come under the finger.
 */
export function useSecondTap(isOn: boolean) {
  useEffect(() => {
    if (!isOn) return;
    let last: Tap | null = null;
    /** When the finger has come down. */
    let downAt = 0;

    /** Of a mouse the browser counts the clicks itself; of a finger it doesn't. */
    const isSecond = (event: MouseEvent, first: Tap) =>
      (event as PointerEvent).pointerType === 'mouse'
        ? event.detail > 1
        : downAt - first.at < doubleTap && isNear(event, first);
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
