import { computePosition, flip, type Middleware, offset, shift, size } from '@floating-ui/dom';
import { type RefObject, useLayoutEffect } from 'preact/compat';
import { clamp } from '@/toolkit/clamp';
import { softKeyboard } from '@/toolkit/soft_keyboard';

export type Side = 'top' | 'bottom' | 'left' | 'right';

export interface PlaceNearOptions {
  /** Where the box may stand: on the first side with room for it, else on the roomiest. */
  sides: readonly Side[];
  /** Along that side: centred on the anchor, or flush with its start (with its end where the screen ends). */
  align?: 'center' | 'start';
  /** Between anchor and box. */
  gap?: number;
  /** Moves the point to aim at away from the anchor's centre. */
  aside?: { x?: number; y?: number };
  /** What the box keeps free at the edges of the screen. */
  edge?: number;
  /** What has to stay free above or below the box for it to stand there. Default: `edge`. */
  clearance?: number;
  /** Limits of the box's own, in pixels, where the room is greater. */
  maxWidth?: number;
  maxHeight?: number;
  arrow?: Arrow;
}

interface Arrow {
  width: number;
  /** What it keeps free at the box's corners. */
  corner: number;
  /** How far it steps towards the middle of a box that the edge of the screen has pushed aside. */
  step?: number;
}

/**
 * Puts an absolutely placed box next to its anchor, inside the screen, and keeps it there while the box or the
 * screen changes its size. Returns what ends that. For the style sheet it leaves on the box:
 * - `data-side`, the side of the anchor on which it stands;
 * - `--arrow`, where the anchor's centre is along that side, in pixels from the box's corner.
 *
 * A box that is higher or wider than the room gets a `max-height` or `max-width`: let its content scroll.
 */
export function placeNear(anchor: Element | null, box: HTMLElement, options: PlaceNearOptions): () => void {
  let ended = false;
  let placed = '';
  let frame = 0;
  const reference = lastingReference(anchor, options.aside);
  const sizeOf = () => `${box.offsetWidth} ${box.offsetHeight}`;
  const place = async () => {
    // Watching again only in the next frame keeps our own change of the size from reporting itself.
    watch.disconnect();
    cancelAnimationFrame(frame);
    await placeOnce(reference, box, options);
    placed = sizeOf();
    if (!ended) frame = requestAnimationFrame(() => watch.observe(box));
  };
  const watch = new ResizeObserver(() => {
    if (sizeOf() !== placed) void place();
  });
  void place();
  const unsubscribe = softKeyboard.subscribe(place);
  return () => {
    ended = true;
    cancelAnimationFrame(frame);
    watch.disconnect();
    unsubscribe();
  };
}

/** `placeNear` for as long as the box is mounted. The options are those of the first drawing. */
export function usePlaceNear(
  anchor: Element | null,
  box: RefObject<HTMLElement | null>,
  options: PlaceNearOptions,
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: new options with each drawing would place it anew
  useLayoutEffect(() => placeNear(anchor, box.current as HTMLElement, options), [anchor, box]);
}

/** An anchor that its page has drawn anew since is gone: the box stays where it was. */
function lastingReference(anchor: Element | null, { x = 0, y = 0 } = {}) {
  let last = new DOMRect();
  return {
    getBoundingClientRect: () => {
      if (anchor?.isConnected) {
        const { left, top, width, height } = anchor.getBoundingClientRect();
        last = new DOMRect(left + x, top + y, width, height);
      }
      return last;
    },
  };
}

async function placeOnce(
  reference: ReturnType<typeof lastingReference>,
  box: HTMLElement,
  options: PlaceNearOptions,
) {
  const { sides, align = 'center', gap = 0, edge = 8, clearance = edge, arrow } = options;
  const limit = (width: number, height: number) => {
    box.style.maxWidth = `${Math.max(0, Math.min(width, options.maxWidth ?? width))}px`;
    box.style.maxHeight = `${Math.max(0, Math.min(height, options.maxHeight ?? height))}px`;
  };
  limit(innerWidth, Number.MAX_SAFE_INTEGER);
  const places = sides.flatMap((side) =>
    align === 'center' ? [side] : ([`${side}-start`, `${side}-end`] as const),
  );
  const room = { x: 0, y: 0, width: innerWidth, height: softKeyboard.room };
  const inside = { rootBoundary: room, padding: edge };
  const chosen = { ...inside, padding: { top: clearance, bottom: clearance, left: edge, right: edge } };
  const { x, y, placement, middlewareData } = await computePosition(reference, box, {
    placement: places[0],
    middleware: [
      offset(gap),
      flip({ fallbackPlacements: places.slice(1), crossAxis: align === 'start', ...chosen }),
      shift(inside),
      size({
        ...inside,
        apply: ({ availableWidth, availableHeight }) => limit(availableWidth, availableHeight),
      }),
      arrow && pointAt(arrow),
    ],
  });
  const side = placement.split('-')[0] as Side;
  box.dataset.side = side;
  box.style.left = `${x}px`;
  box.style.top = `${y}px`;
  if (arrow) box.style.setProperty('--arrow', `${middlewareData.arrow?.x}px`);
}

/** Where the arrow's tip stands along the box: at the anchor's centre, but never on a rounded corner. */
const pointAt = ({ width, corner, step = 0 }: Arrow): Middleware => ({
  name: 'arrow',
  fn({ placement, rects: { reference, floating }, x, y }) {
    const across = /^(top|bottom)/.test(placement);
    const length = across ? floating.width : floating.height;
    const centre = across ? reference.x + reference.width / 2 - x : reference.y + reference.height / 2 - y;
    const pushedAside = Math.abs(length / 2 - centre) > 1;
    const aim = pushedAside && across ? centre + step * Math.sign(length / 2 - centre) : centre;
    const margin = Math.min(width / 2 + corner, length / 2);
    return { data: { x: clamp(aim, margin, length - margin) } };
  },
});
