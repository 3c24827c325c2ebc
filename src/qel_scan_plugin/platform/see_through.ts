import './see_through.css';

const marked = 'data-see-through-hole';

/**
 * Lets one see through the page at an element, down to what the host shows behind the web view: takes that
 * rectangle out of the backgrounds that the element stands on, and out of all that lies below it, such as the page
 * under a panel. Returns what closes the hole again.
 */
export function seeThrough(element: Element): () => void {
  const hole = element.getBoundingClientRect();
  const restore: Array<() => void> = [];
  for (let here: Element | null = element; here?.parentElement; here = here.parentElement) {
    for (let below = here.previousElementSibling; below; below = below.previousElementSibling) {
      if (below instanceof HTMLElement) restore.push(clip(below, hole));
    }
    restore.push(clearBackground(here.parentElement, hole));
  }
  return () => {
    for (const one of restore) one();
  };
}

/** Paints the element's background as four strips around the hole. */
function clearBackground(element: HTMLElement, hole: DOMRect) {
  const color = getComputedStyle(element).backgroundColor;
  if (color === 'rgba(0, 0, 0, 0)') return () => {};
  const box = element.getBoundingClientRect();
  const [left, top] = [hole.left - box.left, hole.top - box.top];
  const strip = (x: number, y: number, width: number, height: number) =>
    `linear-gradient(${color}, ${color}) ${x}px ${y}px / ${Math.max(0, width)}px ${Math.max(0, height)}px no-repeat`;
  const strips = [
    strip(0, 0, box.width, top),
    strip(0, top + hole.height, box.width, box.height - top - hole.height),
    strip(0, top, left, hole.height),
    strip(left + hole.width, top, box.width - left - hole.width, hole.height),
  ];
  element.style.setProperty('--around-hole', strips.join());
  element.setAttribute(marked, '');
  return () => {
    element.removeAttribute(marked);
    element.style.removeProperty('--around-hole');
  };
}

function clip(element: HTMLElement, hole: DOMRect) {
  const box = element.getBoundingClientRect();
  const overlaps =
    box.left < hole.right && box.right > hole.left && box.top < hole.bottom && box.bottom > hole.top;
  if (!overlaps) return () => {};
  const corners = (left: number, top: number, right: number, bottom: number) =>
    [
      `${left}px ${top}px`,
      `${left}px ${bottom}px`,
      `${right}px ${bottom}px`,
      `${right}px ${top}px`,
      `${left}px ${top}px`,
    ].join();
  const [left, top] = [hole.left - box.left, hole.top - box.top];
  element.style.clipPath = `polygon(evenodd, ${corners(0, 0, box.width, box.height)}, ${corners(left, top, left + hole.width, top + hole.height)})`;
  return () => {
    element.style.clipPath = '';
  };
}
