import { listen } from '@/toolkit/listen';
import { DoubleTapRecognizer } from './double_tap_recognizer';
import type { Point } from './point';
import { ScaleRecognizer } from './scale_recognizer';
import { ZoomedContent } from './zoomed_content';

const DOUBLE_TAP_ZOOM = 1.2;
/** How far the wheel turns for a zoom by e. */
const WHEEL_ZOOM = 400;

const pointOf = ({ clientX, clientY }: MouseEvent): Point => ({ x: clientX, y: clientY });

/** Zooms and moves `content` within `frame`, until the returned function is called. */
export function followGestures(frame: HTMLElement, content: HTMLElement): () => void {
  const zoomed = new ZoomedContent();
  // Read when a gesture begins: asking for it at each move would lay out the page each time.
  let box = new DOMRect();
  const inFrame = ({ x, y }: Point) => ({ x: (x - box.left) / box.width, y: (y - box.top) / box.height });

  const hold = (at: Point) => {
    box = frame.getBoundingClientRect();
    zoomed.hold(inFrame(at));
  };
  const move = (at: Point, factor: number) => {
    zoomed.move(inFrame(at), factor);
    content.style.transform = zoomed.transform;
    frame.toggleAttribute('data-zoomed', zoomed.scale > 1);
  };
  const zoomAt = (at: Point, factor: number) => {
    hold(at);
    move(at, factor);
  };

  const scaling = new ScaleRecognizer({
    onStart(focalPoint) {
      frame.toggleAttribute('data-moving', true);
      hold(focalPoint);
    },
    onUpdate: move,
  });
  const doubleTap = new DoubleTapRecognizer();

  const leave = (event: PointerEvent) => {
    scaling.up(event.pointerId);
    if (!scaling.isActive) frame.toggleAttribute('data-moving', false);
  };
  const handlers = {
    pointerdown(event: PointerEvent) {
      frame.setPointerCapture(event.pointerId);
      doubleTap.down(event.pointerId, pointOf(event), event.timeStamp);
      scaling.down(event.pointerId, pointOf(event));
    },
    pointermove(event: PointerEvent) {
      doubleTap.move(event.pointerId, pointOf(event));
      scaling.move(event.pointerId, pointOf(event));
    },
    pointerup(event: PointerEvent) {
      leave(event);
      if (doubleTap.up(event.pointerId, event.timeStamp)) zoomAt(pointOf(event), DOUBLE_TAP_ZOOM);
    },
    pointercancel(event: PointerEvent) {
      leave(event);
      doubleTap.cancel(event.pointerId);
    },
    wheel(event: WheelEvent) {
      if (event.deltaY === 0) return;
      event.preventDefault();
      zoomAt(pointOf(event), Math.exp(-event.deltaY / WHEEL_ZOOM));
    },
    // The mouse would take the picture along.
    dragstart: (event: DragEvent) => event.preventDefault(),
  };
  // Not passive: the wheel would scroll the page as well.
  return listen(frame, handlers, { passive: false });
}
