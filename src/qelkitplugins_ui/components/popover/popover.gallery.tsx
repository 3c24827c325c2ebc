/*
 * Gallery states for the popover: each renders one or more buttons, and a click opens a menu or
 * tip anchored to the clicked button. The variants differ in kind, direction and theme, or in
 * where the button stands, which tries how the bubble finds its place.
 */
import type { CSSProperties } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQPopover } from './kq_popover';

type Open = (anchor: Element) => void;

const items = ['批量发货', '批量发货记录', '打印'].map((title) => ({ title }));
/**
 * `hide` takes no argument and ignores the index, so choosing an item just closes the menu.
 */
const menu: Open = (anchor) => KQPopover.showMenuPopover(anchor, items, KQPopover.hide);
const text = '所有寄存商品可取数量总和，不含已过期和已取完的商品。';

/**
 * The label is also the key, needed where one state returns an array of buttons.
 */
const button = (open: Open, label = 'Open', style?: CSSProperties) => (
  <button key={label} type="button" style={style} onClick={(event) => open(event.currentTarget)}>
    {label}
  </button>
);

const corners: Record<string, CSSProperties> = {
  'top right': { position: 'fixed', top: 10, right: 10 },
  'bottom right': { position: 'fixed', bottom: 10, right: 10 },
  'bottom left': { position: 'fixed', bottom: 10, left: 210 },
};

export default {
  title: 'Popover',
  states: {
    menu: () => button(menu),
    'horizontal menu': () =>
      button((anchor) => KQPopover.showMenuPopover(anchor, items, KQPopover.hide, 'horizontal')),
    'dark tip': () => button((anchor) => KQPopover.showTipPopover(anchor, text, 200)),
    'light tip': () => button((anchor) => KQPopover.showTipPopover(anchor, text, 200, 'light')),
    'in the corners': () => Object.entries(corners).map(([name, style]) => button(menu, name, style)),
    'no room above or below': () => button(menu, 'Open', { height: 700, border: '1px solid #ccc' }),
  },
} satisfies GalleryEntry;
