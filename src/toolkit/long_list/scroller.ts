/** What an element scrolls up and down in. */
export function scrollerOf(element: Element): HTMLElement {
  for (let above = element.parentElement; above; above = above.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(above).overflowY)) return above;
  }
  return document.documentElement;
}

/** The part of the screen in which a scroller shows its content. */
export function viewOf(scroller: Element): { top: number; height: number } {
  if (scroller === document.documentElement) return { top: 0, height: window.innerHeight };
  const { top, height } = scroller.getBoundingClientRect();
  return { top, height };
}
