import { useEffect } from 'preact/compat';
import { listen } from '../listen';
import { softKeyboard } from '../soft_keyboard';
import { layerOf } from './open_layer';
import { doubleTap } from './opening';

/** Pixels that lie at most between the taps of a double tap. */
const NEAR = 24;
/** The same where a hasty finger only wanders: over one control, or off it to where there is none. */
const NEAR_WHERE_IT_WANDERS = 60;

/** What is kept of a tap. The event itself would keep its page in memory, with all that stood there. */
interface Tap {
  /** When its half second began: as the finger left, also after further taps that have gone on with it, or as the keyboard came. */
  at: number;
  x: number;
  y: number;
  layer: number | undefined;
  /** The control that it has pressed, held weakly: it may leave the page. Null when it has pressed none. */
  pressed: WeakSet<Element> | null;
  /** Whether it has pressed something that is marked `data-once`. */
  isOnce: boolean;
  /** Another control that the latest tap has hit, but for the barrier of the pop-up that this one has opened. */
  missed: WeakSet<Element> | null;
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
    missed: null,
  };
}

/** What lies by now where a tap fell. */
const controlAt = ({ x, y }: Tap) => controlOf(document.elementFromPoint(x, y));

/** What a tap on the barrier of a pop-up would press without it. */
const controlBelow = (target: Element, { x, y }: Tap) =>
  target.matches('[data-barrier]') ? controlOf(document.elementsFromPoint(x, y)[1] ?? null) : null;

function isNear({ clientX, clientY, target }: MouseEvent, first: Tap) {
  const distance = Math.hypot(clientX - first.x, clientY - first.y);
  const control = controlOf(target as Element);
  // What the first tap has opened is soon seen, and the next one meant for it.
  const isSame = control === controlAt(first) && layerOf(control)?.id === first.layer;
  return distance < (isSame || !control ? NEAR_WHERE_IT_WANDERS : NEAR);
}

/** Whether the finger would press something else than the first tap has. */
function hasAnotherCome(first: Tap, target: Element) {
  const { layer, pressed } = first;
  if (layer !== layerOf(target)?.id) return true;
  const control = controlOf(target);
  const there = controlAt(first);
  if (!pressed) return control === there && !!control?.matches('[data-job]');
  // On the border of two keys the next tap can hit the other one, while the first still lies where it was.
  return ![control, there].some((one) => one && pressed.has(one));
}

/**
 * Quick taps on one place press only what the first one has pressed. If that was nothing, they press what has come there
 * since, but do no job (`data-job`), and nothing in a page or pop-up that has opened meanwhile.
 *
 * So those on "保存" don't press what the page has left behind by closing, nor those on "审核通过" that of the next order.
 * Where each tap is meant, as on a back arrow, stands `data-repeats`. After a tap on what is marked `data-once` the second
 * never counts: of "移除" the next line's may have come under the finger.
 *
 * Who has opened a keypad in place of the button beside the field taps on there: the second such tap closes the keypad, and
 * further ones count. The first may be a double tap on the field that has slipped.
 */
export function useSecondTap(isOn: boolean) {
  useEffect(() => {
    if (!isOn) return;
    let last: Tap | null = null;
    /** When the finger or the mouse has come down. In older browsers the click doesn't tell which it was. */
    let downAt = 0;
    let isByMouse = false;

    /** The tap that this one goes on with. Of a mouse the browser counts the clicks itself; of a finger it doesn't. */
    const firstOf = (event: MouseEvent): Tap | null => {
      if (!last) return null;
      const isSecond = isByMouse ? event.detail > 1 : downAt - last.at < doubleTap && isNear(event, last);
      return isSecond ? { ...last, at: event.timeStamp } : null;
    };
    const isStray = (target: Element, first: Tap) =>
      !target.closest('[data-repeats]') && (first.isOnce || hasAnotherCome(first, target));

    const onPointerDown = (event: PointerEvent) => {
      downAt = event.timeStamp;
      isByMouse = event.pointerType === 'mouse';
      const first = firstOf(event);
      // The keys of a keypad that has just opened act as soon as they are touched.
      if (first && isStray(event.target as Element, first)) event.stopImmediatePropagation();
    };
    const onClick = (event: MouseEvent) => {
      const { target } = event;
      // Keys and scripts click without a finger.
      if (event.detail === 0 || !(target instanceof Element)) return;
      const tap = tapOf(event, target);
      const first = firstOf(event);
      const below = controlBelow(target, tap);
      const isMeant = below !== null && first?.missed?.has(below);
      if (layerOf(target)?.options.slot === 'loading') {
        // Who taps on while the box covers the page makes no pause.
        last = first ?? last;
      } else if (first && !isMeant && isStray(target, first)) {
        const missed = below && !first.pressed?.has(below) ? new WeakSet([below]) : null;
        // After `data-once` only the second tap is held back, else all until a pause.
        last = first.isOnce ? { ...tap, layer: first.layer, isOnce: false } : { ...first, missed };
        event.preventDefault();
        event.stopImmediatePropagation();
        // The Enter that a scan gun types after each code would press a button that has the focus, or open a keypad.
        target.closest<HTMLElement>('button, [role=button], [readonly]')?.blur();
      } else if (target.matches('[data-barrier]')) {
        // Who taps beside a pop-up to close it taps again for what lies there.
        last = null;
      } else {
        // Who slips off a control and comes back goes on with his first tap.
        last = tap.pressed ? tap : (first ?? tap);
      }
    };
    let { room } = softKeyboard;
    // The keyboard comes half a second after the tap on a field, and brings something else under the finger.
    const stopFollowing = softKeyboard.subscribe(() => {
      if (last && softKeyboard.room < room) last.at = performance.now();
      room = softKeyboard.room;
    });
    // Who has typed has seen where things lie now.
    const onInput = () => {
      last = null;
    };
    const listeners = { pointerdown: onPointerDown, click: onClick, input: onInput };
    const stopListening = listen(document, listeners, { capture: true });
    return () => {
      stopFollowing();
      stopListening();
    };
  }, [isOn]);
}
