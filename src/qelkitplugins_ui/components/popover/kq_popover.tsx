/*
 * Shows a tip or a menu in a bubble, inside a layer anchored to the element that asked. Both ways
 * in go through `show`, which closes the layer still open, opens the next and keeps it in `shown`,
 * the module's one piece of state and all that `hide` looks at.
 */
import type { ReactNode } from 'preact/compat';
import { type Anchor, type Layer, openLayer } from '@/toolkit/page_container';
import { usePress } from '../../common/use_press';
import { Bubble } from './bubble';
import style from './kq_popover.module.css';

export interface PopoverMenuData {
  title: string;
}

type Theme = 'dark' | 'light';
type Direction = 'vertical' | 'horizontal';

const common = {
  place: { sides: ['bottom', 'top', 'right', 'left'], gap: 4, edge: 8, clearance: 40 },
  // At the edge of the screen the arrow moves 6 inwards, off the bubble's corner.
  arrow: { step: 6 },
} as const;

/**
 * The layer opened last; null before the first one and after the current one has closed.
 */
let shown: Layer | null = null;

/**
 * `closed` of a replaced layer is heard only after `shown` holds its successor. Without the
 * comparison the old layer would clear the new one, and `hide` would find nothing to close.
 */
function show(anchor: Anchor, bubble: ReactNode) {
  shown?.close();
  const layer = openLayer(anchor, { kind: 'modal' }, () => bubble);
  shown = layer;
  void layer.closed.then(() => {
    if (shown === layer) shown = null;
  });
}

/**
 * The kit's small popover, one at a time, beside the element that asks. Any tap closes it, and reaches nothing
 * else; only a menu's item leaves it open, for the callback to `hide`.
 */
export const KQPopover = {
  showTipPopover: (anchor: Anchor, text: string, width: number, theme: Theme = 'dark') =>
    show(anchor, <Tip anchor={anchor} text={text} width={width} theme={theme} />),

  showMenuPopover: (
    anchor: Anchor,
    items: readonly PopoverMenuData[],
    onTap: (index: number) => void,
    direction: Direction = 'vertical',
  ) => show(anchor, <Menu anchor={anchor} items={items} onTap={onTap} direction={direction} />),

  // Must do without `this`, since it is handed over detached, as to `usePress` in `Tip`. With
  // nothing open it does nothing.
  hide() {
    shown?.close();
  },
};

interface TipProps {
  anchor: Anchor;
  text: string;
  width: number;
  theme: Theme;
}

function Tip({ anchor, text, width, theme }: TipProps) {
  return (
    <Bubble
      {...common}
      anchor={anchor}
      size={{ width }}
      color={theme === 'dark' ? 'var(--kq-surface-dark)' : '#ffffff'}
      shadow="0 0 10px rgba(0, 0, 0, 0.08)"
    >
      <p className={style.tip} data-theme={theme} {...usePress(KQPopover.hide)}>
        {text}
      </p>
    </Bubble>
  );
}

interface MenuProps {
  anchor: Anchor;
  items: readonly PopoverMenuData[];
  onTap: (index: number) => void;
  direction: Direction;
}

/**
 * Titles serve as keys, so they have to differ within one menu. The callback gets the item's
 * position in `items`, counted from 0.
 */
function Menu({ anchor, items, onTap, direction }: MenuProps) {
  return (
    <Bubble {...common} anchor={anchor} color="var(--kq-surface-dark)" shadow="0 0 10px rgba(0, 0, 0, 0.1)">
      <div className={style.menu} data-direction={direction}>
        {items.map(({ title }, index) => (
          <MenuItem key={title} title={title} onTap={() => onTap(index)} />
        ))}
      </div>
    </Bubble>
  );
}

/**
 * One component per item, so that `usePress` runs once in each; in the loop of `Menu` the number
 * of calls would vary with the items.
 */
const MenuItem = ({ title, onTap }: { title: string; onTap: () => void }) => (
  <button type="button" {...usePress(onTap)}>
    {title}
  </button>
);
