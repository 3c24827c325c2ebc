import { listen } from '@/toolkit/listen';
import type { PullFrame } from './pull_frame';
import { PullGesture, type Pulls } from './pull_gesture';

/** A wheel that has stood still for so long begins anew, in milliseconds. */
const wheelPause = 200;

const isInTextField = ({ target }: Event) =>
  (target as Element).closest('input, textarea, [contenteditable]') !== null;

/** Lets fingers, the mouse and keys go beyond the ends of a list. All other scrolling is left to the browser. */
export function listenForPulls(frame: PullFrame, pulls: Pulls) {
  const stops = [
    listenForTouches(frame, new PullGesture(frame, pulls, true)),
    listenForMouse(frame.scroller, new PullGesture(frame, pulls, false)),
    listenForPushes(frame, pulls),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

function listenForTouches(frame: PullFrame, gesture: PullGesture) {
  const { scroller } = frame;
  const move = (event: TouchEvent) => {
    if (event.defaultPrevented || !event.cancelable) return;
    if (gesture.move(event.touches[0] as Touch)) event.preventDefault();
  };
  // While this listens the browser asks it before it scrolls. In the middle of the list there is nothing to ask.
  const listenAtEnds = () => {
    if (frame.isAtTop || frame.isAtEnd) scroller.addEventListener('touchmove', move, { passive: false });
    else scroller.removeEventListener('touchmove', move);
  };
  listenAtEnds();
  const end = () => gesture.end();
  const stop = listen(scroller, {
    scroll: listenAtEnds,
    touchstart({ touches, target }) {
      gesture.start(touches.length === 1 ? (touches[0] as Touch) : null);
      // Only the touched element is sure to hear of the end: new rows may take its place before.
      listen(target as HTMLElement, { touchend: end, touchcancel: end });
    },
  });
  return () => {
    scroller.removeEventListener('touchmove', move);
    stop();
  };
}

function listenForMouse(scroller: HTMLElement, gesture: PullGesture) {
  const stopClicks = listen(
    scroller,
    {
      click(event) {
        if (gesture.isPull && event.detail > 0) event.stopPropagation();
      },
    },
    { capture: true },
  );
  const stop = listen(scroller, {
    pointerdown(event) {
      const isOurs = event.pointerType === 'mouse' && event.button === 0 && !isInTextField(event);
      gesture.start(isOurs ? event : null);
    },
    pointermove(event) {
      if (gesture.move(event)) scroller.setPointerCapture(event.pointerId);
    },
    pointerup: () => gesture.end(),
    pointercancel: () => gesture.end(),
  });
  return () => {
    stopClicks();
    stop();
  };
}

/** A turn of the wheel, or a key, that would scroll on where the list already ends. */
function listenForPushes(frame: PullFrame, { onPush }: Pulls) {
  const { scroller } = frame;
  let turned = Number.NEGATIVE_INFINITY;
  // The browser may have scrolled before the wheel's event comes, but never before the one that says so.
  let known = scroller.scrollTop;
  return listen(scroller, {
    scroll() {
      known = scroller.scrollTop;
    },
    wheel({ deltaY, timeStamp }) {
      // What is left of the turn that brought the list to its end is no wish for more.
      const isNew = timeStamp - turned > wheelPause;
      turned = timeStamp;
      if (isNew && deltaY > 0 && frame.isAtEnd && scroller.scrollTop === known) onPush();
    },
    keydown(event) {
      if (event.repeat || event.defaultPrevented || isInTextField(event)) return;
      if (['ArrowDown', 'PageDown', 'End'].includes(event.key) && frame.isAtEnd) onPush();
    },
  });
}
