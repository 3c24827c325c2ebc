import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'preact/compat';
import { closePage, interceptBack, useCanPop } from '@/toolkit/page_container';
import { useLatest } from '@/toolkit/use_latest';
import { KQIcons } from '../icon/kq_icons';
import { useBarFlight } from './bar_flight';
import { BarItems } from './bar_item';
import { goBackItem, type KQNavigationBarItem } from './kq_navigation_bar_item';
import style from './navigation_bar.module.css';
import { useStatusBarIcons } from './status_bar_icons';

export interface KQNavigationBarProps {
  title?: string;
  /** In place of the title. */
  titleWidget?: ReactNode;
  /** Default: a back arrow, where there is a page to go back to. An empty list shows nothing. */
  leadingItems?: readonly KQNavigationBarItem[];
  /**
   * Keeps the back arrow on a page that the host opens, too: above its own pages there is no other way back. A text
   * stands beside the arrow.
   */
  hasBack?: boolean | string;
  /** What the page closes with when it is left by the back arrow. */
  backResult?: unknown;
  /**
   * A cross at the right, before its items, in place of the back arrow: for what stands beside or above a page. It
   * closes the page, or does what it is given, as to ask first; the system's back then does the same.
   */
  hasClose?: boolean | (() => unknown);
  /** In place of all leading items; `showLeading` doesn't hide it. */
  leadingWidget?: ReactNode;
  showLeading?: boolean;
  trailingItems?: readonly KQNavigationBarItem[];
  /** In place of all trailing items. */
  trailingWidget?: ReactNode;
  /** 64 pixels high in place of 44, with larger icons. Default: true. */
  isBig?: boolean;
  /** Default: true. */
  showBorder?: boolean;
  hideDivider?: boolean;
  /** Whether the bar leaves the system's status bar out. Default: true. */
  excludeStatusBar?: boolean;
  /** With a translucent colour the page's body begins under the bar. */
  backgroundColor?: string;
  /** Given, the bar stays with its page: it doesn't turn into the one of the next page. */
  heroTag?: unknown;
}

/** The bar at the top of a page. */
export function KQNavigationBar(props: KQNavigationBarProps) {
  const { title, titleWidget, hasBack, backResult, hasClose, leadingWidget, trailingWidget } = props;
  const { isBig = true, showBorder = true, hideDivider, excludeStatusBar = true, backgroundColor } = props;
  const bar = useRef<HTMLElement>(null);
  const canPop = useCanPop();
  const backLabel = typeof hasBack === 'string' ? hasBack : undefined;
  const back =
    !hasClose && (canPop || hasBack) ? [goBackItem(() => closePage(bar.current, backResult), backLabel)] : [];
  const leadingItems = props.showLeading === false ? [] : (props.leadingItems ?? back);
  const close = typeof hasClose === 'function' ? hasClose : () => closePage(bar.current);
  const cross = hasClose ? [{ text: '关闭', icon: KQIcons.close, onPressed: close }] : [];
  const trailingItems = [...cross, ...(props.trailingItems ?? [])];
  const flies = props.heroTag === undefined;
  // Reads the bar's colour, which the flight then changes for a while.
  useStatusBarIcons(bar, backgroundColor);
  useBarFlight(bar, flies);
  // Without a result of its own, a page closes by the system's back as it does by the arrow.
  const ownItems = leadingWidget || (leadingItems === back && backResult === undefined) ? [] : leadingItems;
  useSystemBack(bar, typeof hasClose === 'function' ? hasClose : arrowOf(ownItems));
  return (
    <header
      ref={bar}
      className={style.bar}
      style={{ backgroundColor }}
      data-big={isBig || undefined}
      data-line={(showBorder && !hideDivider) || undefined}
      data-status-bar={!excludeStatusBar || undefined}
      data-flies={flies || undefined}
      data-see-through={isSeeThrough(backgroundColor) || undefined}
    >
      <div className={style.leading} data-repeats>
        {leadingWidget ?? <BarItems items={leadingItems} isBig={isBig} />}
      </div>
      <div className={style.middle}>{titleWidget ?? <h1 className={style.title}>{title}</h1>}</div>
      <div className={style.trailing}>
        {trailingWidget ?? <BarItems items={trailingItems} isBig={isBig} />}
      </div>
    </header>
  );
}

const arrowOf = (items: readonly KQNavigationBarItem[]) =>
  items.find(({ icon }) => icon === KQIcons.back)?.onPressed;

/** The system's back does what the bar's arrow does, so that a page which asks before an edit is lost always asks. */
function useSystemBack(bar: RefObject<HTMLElement | null>, goBack: (() => unknown) | undefined) {
  const latest = useLatest(goBack);
  const hasArrow = !!goBack;
  useLayoutEffect(
    () => (hasArrow ? interceptBack(bar.current, () => void latest.current?.()) : undefined),
    [bar, latest, hasArrow],
  );
}

const isSeeThrough = (colour = '') => /^(transparent|rgba.*|hsla.*|#.{8}|#.{4})$/.test(colour);
