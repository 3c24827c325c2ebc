import { type RefObject, useLayoutEffect } from 'preact/compat';
import { layerOf } from '@/toolkit/page_container';
import style from './navigation_bar.module.css';

const DURATION = 300;
const PAGE = '[data-layer="page"]';

const fadeOutBy = (offset: number): Keyframe[] => [
  { opacity: 1, easing: 'ease-out' },
  { opacity: 0, offset },
  { opacity: 0 },
];
const fadeInFrom = (offset: number): Keyframe[] => [
  { opacity: 0 },
  { opacity: 0, offset, easing: 'ease-in' },
  { opacity: 1 },
];

/**
 * When a page opens above another one or gives way to it, their two bars become one: items and title of the old one
 * fade away, those of the new one appear in their place. The new bar takes taps from its first moment.
 */
export function useBarFlight(bar: RefObject<HTMLElement | null>, flies: boolean) {
  useLayoutEffect(() => {
    const own = bar.current;
    if (!own || !flies) return;
    const opened = layerOf(own)?.openedAt ?? 0;
    // A page that had to be fetched first has long taken the place of the other.
    if (performance.now() - opened < DURATION) fly(own, barBelow(own), true);
    return () => {
      if (isClosing(own) && !own.closest('[data-covered]')) fly(barBelow(own), own, false);
    };
  }, [bar, flies]);
}

function isClosing(element: Element | null | undefined): boolean {
  const layer = element?.closest('[data-layer]');
  return !!layer && (layerOf(layer)?.closing || isClosing(layer.parentElement));
}

/** The bar of the page below, if it flies, too. Pages stand in the document as they do on the screen. */
function barBelow(bar: HTMLElement): HTMLElement | undefined {
  if (!layerOf(bar)?.isFullPage) return;
  const pages = [...document.querySelectorAll(PAGE)];
  const below = pages
    .slice(0, pages.indexOf(bar.closest(PAGE) as Element))
    .filter((page) => !isClosing(page))
    .pop();
  const bars = [...(below?.querySelectorAll<HTMLElement>('[data-flies]') ?? [])];
  return bars.find((other) => layerOf(other) === layerOf(below as Element));
}

/** Runs in the bar that stays, with a copy of the other one: from the lower page to the upper, or back. */
function fly(shown: HTMLElement | undefined, other: HTMLElement | undefined, isOpening: boolean) {
  // A bar beside others, as above a list, is none of the page's.
  if (
    !shown ||
    shown.offsetWidth !== other?.offsetWidth ||
    matchMedia('(prefers-reduced-motion: reduce)').matches
  )
    return;
  const copy = other.cloneNode() as HTMLElement;
  copy.append(...[...other.children].slice(0, 3).map((part) => part.cloneNode(true)));
  copy.removeAttribute('data-flies');
  copy.setAttribute('aria-hidden', 'true');
  copy.classList.add(style.copy as string);
  const ground = document.createElement('div');
  ground.className = style.ground as string;

  const play = (element: Element | undefined, frames: Keyframe[]) =>
    element?.animate(frames, { duration: DURATION, direction: isOpening ? 'normal' : 'reverse' });
  const looks = [lookOf(other), lookOf(shown)];
  const flight = play(ground, isOpening ? looks : looks.reverse());
  const unseen = { backgroundColor: 'transparent', borderBottomColor: 'transparent' };
  play(shown, [unseen, unseen]);
  shown.append(ground, copy);

  const [lower, upper] = isOpening ? [copy, shown] : [shown, copy];
  [0.4, 0.4, 0.6].forEach((by, part) => void play(lower.children[part], fadeOutBy(by)));
  [0.6, 0.25, 0.4].forEach((from, part) => void play(upper.children[part], fadeInFrom(from)));
  const aside = (getComputedStyle(upper).direction === 'rtl' ? -1 : 1) * (shown.offsetWidth / 2);
  play(upper.children[1], [
    { transform: `translateX(${aside}px)`, easing: 'ease-out' },
    { transform: 'none' },
  ]);
  flight?.addEventListener('finish', () => {
    ground.remove();
    copy.remove();
  });
}

function lookOf(bar: HTMLElement): Keyframe {
  const { height, backgroundColor, borderBottom } = getComputedStyle(bar);
  return { height, backgroundColor, borderBottom };
}
