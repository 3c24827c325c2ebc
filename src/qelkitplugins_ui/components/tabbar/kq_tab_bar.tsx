/*
 * Draws the tabs as buttons and turns taps and keys into `animateTo` calls on the controller. A
 * newly selected tab redraws the bar through `useTabs`. Movement within a swipe does not: the
 * controller tells its followers, and `showPosition` writes straight to the elements. The box must
 * stay the first child of the bar and the tabs must follow it in order, since `showPosition` and
 * the key handler find them by place.
 */
import { type KeyboardEvent, useEffect, useLayoutEffect, useRef } from 'preact/compat';
import { usePress } from '../../common/use_press';
import type { TabController } from './tab_controller';
import { showPosition } from './tab_indicator';
import style from './tabbar.module.css';
import { useTabs } from './use_tabs';

export interface KQTab {
  text: string;
}

export type KQTabBarIndicatorStyle = 'box';

interface Props {
  tabs: readonly KQTab[];
  /** Default: that of the `DefaultTabController` around. */
  controller?: TabController;
  indicatorStyle?: KQTabBarIndicatorStyle;
  /** Gives each tab the width of its text, and lets the bar scroll. Default: the tabs share its width. */
  isScrollable?: boolean;
}

/** A row of tabs. The box behind the selected one follows taps, and what is swiped below the bar. */
export function KQTabBar({ tabs, controller: given, isScrollable }: Props) {
  const { controller, index } = useTabs(given);
  const bar = useRef<HTMLDivElement>(null);

  // Without a dependency list this runs after every redraw and before painting, so new texts or
  // another tab are never painted with the box in its old place.
  useLayoutEffect(() => {
    if (bar.current) showPosition(bar.current, controller);
  });
  // Covers what comes without a redraw: a new width of the bar, and each step of a swipe. Another
  // controller ends the old subscription first.
  useEffect(() => {
    const element = bar.current;
    if (!element) return;
    const show = () => showPosition(element, controller);
    const resized = new ResizeObserver(show);
    resized.observe(element);
    const leave = controller.follow(show);
    return () => {
      resized.disconnect();
      leave();
    };
  }, [controller]);

  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    const next = indexAfter(event.key, index, controller.length);
    if (next === undefined) return;
    event.preventDefault();
    controller.animateTo(next);
    // The box is child 0, so tab 2 is child 3. Scrolling is left to `showPosition`; the browser's
    // own jump to the focused tab would disturb it.
    (event.currentTarget.children[next + 1] as HTMLElement).focus({ preventScroll: true });
  };

  // Stands after the hooks, whose order must not change between redraws. The effects then find no
  // bar and do nothing.
  if (controller.length === 0) return <div className={style.empty} />;
  return (
    <div className={style.frame}>
      <div
        ref={bar}
        className={style.bar}
        role="tablist"
        data-scrollable={isScrollable || undefined}
        onKeyDown={onKeyDown}
      >
        <div className={style.box} />
        {tabs.map(({ text }, at) => (
          <Tab
            // biome-ignore lint/suspicious/noArrayIndexKey: a tab is its place in the bar.
            key={at}
            text={text}
            isSelected={at === index}
            onTap={() => controller.animateTo(at)}
          />
        ))}
      </div>
    </div>
  );
}

/**
 * The selected tab alone can be reached with the Tab key; arrows lead to the others. The label
 * must stay the first child, as the box takes its width from it.
 */
const Tab = ({ text, isSelected, onTap }: KQTab & { isSelected: boolean; onTap: () => void }) => (
  <button
    type="button"
    role="tab"
    className={style.tab}
    aria-label={text}
    aria-selected={isSelected}
    tabIndex={isSelected ? 0 : -1}
    {...usePress(onTap)}
  >
    <span className={style.label} data-text={text}>
      <span>{text}</span>
    </span>
  </button>
);

/**
 * Wraps at both ends: of 7 tabs, left from 0 gives (-1 + 7) % 7 = 6, and right from 6 gives 14 % 7
 * = 0. Other keys give undefined and keep their usual effect.
 */
function indexAfter(key: string, index: number, length: number): number | undefined {
  const next = { ArrowLeft: index - 1, ArrowRight: index + 1, Home: 0, End: length - 1 }[key];
  return next === undefined ? undefined : (next + length) % length;
}
