import { type MouseEvent, type PointerEvent, useRef } from 'preact/compat';
import { clamp } from '@/toolkit/clamp';
import { knock } from '../../common/knock';

/** How far the thumb goes, and how far a finger moves before it drags, in pixels. */
const way = 24;
const slop = 6;

interface Drag {
  from: number;
  started: boolean;
}

/**
 * Lets the thumb follow a finger or the mouse; `onCrossed` is told of a drag that ends on the other side.
 * The thumb then returns to where `value` is, unless that has changed by the next frame.
 */
export function useThumbDrag(value: boolean, onCrossed: () => void) {
  const drag = useRef<Drag | null>(null);
  /** A mouse sends a click after each drag, a finger only after a short one: that is a tap, unless it has crossed. */
  const swallowsClick = useRef(false);

  const positionAt = (event: PointerEvent) =>
    clamp(Number(value) + (event.clientX - (drag.current as Drag).from) / way, 0, 1);

  const end = (event: PointerEvent<HTMLElement>) => {
    const { started } = drag.current ?? {};
    const crossed = started && event.type === 'pointerup' && positionAt(event) >= 0.5 !== value;
    drag.current = null;
    if (!started) return;
    event.currentTarget.removeAttribute('data-dragged');
    event.currentTarget.style.setProperty('--position', `${Number(value)}`);
    swallowsClick.current = crossed || event.pointerType === 'mouse';
    if (crossed) onCrossed();
  };

  return {
    onPointerDownCapture(event: PointerEvent) {
      swallowsClick.current = false;
      if (event.button === 0) drag.current = { from: event.clientX, started: false };
    },
    onPointerMoveCapture(event: PointerEvent<HTMLElement>) {
      const now = drag.current;
      if (!now) return;
      if (!now.started && Math.abs(event.clientX - now.from) > slop) {
        Object.assign(now, { from: event.clientX, started: true });
        knock();
        (event.target as Element).setPointerCapture(event.pointerId);
        event.currentTarget.setAttribute('data-dragged', '');
      }
      if (now.started) event.currentTarget.style.setProperty('--position', `${positionAt(event)}`);
    },
    onPointerUpCapture: end,
    onPointerCancelCapture: end,
    onClickCapture(event: MouseEvent) {
      if (swallowsClick.current && event.detail > 0) event.stopPropagation();
    },
  };
}
