import { type ReactNode, useLayoutEffect, useRef, useState } from 'preact/compat';
import type { TabController } from './tab_controller';
import style from './tabbar.module.css';
import { useTabs } from './use_tabs';

interface Props {
  /** Default: that of the `DefaultTabController` around. */
  controller?: TabController;
  /** One a tab. */
  children: readonly ReactNode[];
}

/** What stands below a tab bar: one page a tab, to swipe between them. Only what is in view is drawn. */
export function TabBarView({ controller: given, children }: Props) {
  const { controller, index } = useTabs(given);
  const [isMoving, setIsMoving] = useState(false);
  const view = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const element = view.current as HTMLElement;
    element.scrollLeft = index * element.clientWidth;
  }, [index]);

  const onScroll = ({ currentTarget }: { currentTarget: HTMLElement }) => {
    const { scrollLeft, clientWidth } = currentTarget;
    const nearest = Math.round(scrollLeft / clientWidth);
    const isThere = Math.abs(scrollLeft - nearest * clientWidth) < 1;
    controller.swipeTo(isThere ? nearest : scrollLeft / clientWidth);
    setIsMoving(!isThere);
  };

  return (
    <div ref={view} className={style.view} onScroll={onScroll}>
      {children.map((page, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a page belongs to the tab at its place.
        <div key={at} className={style.page} role={at === index ? 'tabpanel' : undefined}>
          {(at === index || (isMoving && Math.abs(at - index) === 1)) && page}
        </div>
      ))}
    </div>
  );
}
