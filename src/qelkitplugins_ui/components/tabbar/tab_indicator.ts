import { clamp } from '@/toolkit/clamp';
import type { TabController } from './tab_controller';

/** How much wider than its label the box behind it is. */
const margin = 24;

/** Shows where between its tabs a bar stands: by the box, the colours of the labels, and what is in view. */
export function showPosition(bar: HTMLElement, { position, indexIsChanging }: TabController) {
  const [box, ...tabs] = [...bar.children] as HTMLElement[];
  const from = tabs[Math.floor(position)];
  const to = tabs[Math.ceil(position)];
  if (!box || !from || !to) return;
  const between = (measure: (tab: HTMLElement) => number) =>
    measure(from) + (measure(to) - measure(from)) * (position % 1);
  const left = between((tab) => centreOf(tab) - boxWidth(tab) / 2);
  const width = between(boxWidth);
  const scrolled = between((tab) => centredScroll(bar, tab));

  bar.toggleAttribute('data-gliding', indexIsChanging);
  box.style.transform = `translateX(${left}px)`;
  box.style.width = `${width}px`;
  tabs.forEach((tab, index) => {
    tab.style.setProperty('--selected', `${Math.max(0, 1 - Math.abs(position - index))}`);
  });
  bar.scrollTo({ left: scrolled, behavior: indexIsChanging ? 'smooth' : 'auto' });
}

const centreOf = (tab: HTMLElement) => tab.offsetLeft + tab.offsetWidth / 2;

const boxWidth = (tab: HTMLElement) => (tab.firstElementChild as HTMLElement).offsetWidth + margin;

function centredScroll(bar: HTMLElement, tab: HTMLElement) {
  const wanted = centreOf(tab) - bar.clientWidth / 2;
  return clamp(wanted, 0, bar.scrollWidth - bar.clientWidth);
}
