/*
 * Builds the side panel from the section modules, with pinned sections placed after the scrolling
 * part.
 */
import type { PanelSection } from '../panel/section';
import style from './panel.module.css';

/**
 * Vite collects these modules itself, so a new section needs only a file there with a default
 * export; its order decides its place.
 */
const found = import.meta.glob('../panel/*.tsx', { eager: true, import: 'default' });
const sections = Object.values(found as Record<string, PanelSection>).sort((a, b) => a.order - b.order);

/** The hardware of the counter and the state of its shop. */
export const Panel = () => (
  <aside className={style.panel} aria-label="设备">
    <div className={style.scrolling}>{sections.filter(({ pinned }) => !pinned).map(inSection)}</div>
    {sections.filter(({ pinned }) => pinned).map(inSection)}
  </aside>
);

const inSection = ({ title, open = true, View }: PanelSection) => (
  <details key={title} className={style.section} open={open}>
    <summary>{title}</summary>
    <View />
  </details>
);
