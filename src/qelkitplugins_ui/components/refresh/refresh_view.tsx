import { type ReactNode, useEffect, useLayoutEffect, useReducer, useRef, useState } from 'react';
import { useLatest } from '@/toolkit/use_latest';
import { KQRefreshController } from './kq_refresh_controller';
import { PullFrame } from './pull_frame';
import { listenForPulls } from './pull_gestures';
import { isOpen, type PullMode } from './pull_state';
import style from './refresh_view.module.css';
import { type RefreshTasks, RefreshViewState } from './refresh_view_state';
import { useLoadAtEnd } from './use_load_at_end';

/** What a header or footer draws itself by. */
export interface Indication {
  mode: PullMode;
  /** Whether letting go now starts the task. */
  isFarEnough: boolean;
  /** Whether the last task succeeded. */
  success: boolean;
  noMore: boolean;
}

export interface RefreshIndicator {
  /** The room that it takes in the list while its task runs. */
  extent: number;
  /** How far the list must be pulled to start the task. */
  triggerDistance: number;
  /** How long the end of the task is shown, in milliseconds. */
  completeDuration: number;
  draw(indication: Indication): ReactNode;
}

export interface RefreshHeader extends RefreshIndicator {
  bgColor?: string;
}

export interface RefreshFooter extends RefreshIndicator {
  /** Loads as soon as the end of the list comes into view. */
  enableInfiniteLoad?: boolean;
}

interface Props extends Partial<RefreshTasks> {
  children: ReactNode;
  header: RefreshHeader;
  footer: RefreshFooter;
  autoRefreshAfterInit?: boolean;
}

/** A scrolling area whose content can be pulled beyond its ends, to refresh it and to load more. */
export function RefreshView({ children, header, footer, autoRefreshAfterInit = true, ...tasks }: Props) {
  const [ownController] = useState(() => new KQRefreshController());
  const { controller = ownController, onRefresh, onLoad } = tasks;
  const latest = useLatest({ controller, onRefresh, onLoad, header, footer });
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const [view] = useState(() => new RefreshViewState(latest, redraw));
  const [frame, setFrame] = useState<PullFrame | null>(null);
  const frameElement = useRef<HTMLDivElement>(null);
  const scroller = useRef<HTMLDivElement>(null);
  const headerRoom = useRef<HTMLDivElement>(null);
  const footerRoom = useRef<HTMLDivElement>(null);
  const { pull } = view;
  const { enableInfiniteLoad = false } = footer;

  useLayoutEffect(() => controller.bind(view), [controller, view]);

  useLayoutEffect(() => {
    const [around, area] = [frameElement.current, scroller.current] as [HTMLElement, HTMLElement];
    const next = new PullFrame(around, area, () => view.dispatch({ type: 'rest' }));
    setFrame(next);
    return listenForPulls(next, {
      canPassEnd: () => !latest.current.footer.enableInfiniteLoad || next.maxScroll <= 0,
      onPull(offset) {
        const { onRefresh, onLoad, header, footer } = latest.current;
        if (offset > 0 && onRefresh)
          view.dispatch({ type: 'pull', end: 'header', isFarEnough: offset > header.triggerDistance });
        if (offset >= 0 || !onLoad) return;
        if (footer.enableInfiniteLoad) view.dispatch({ type: 'start', end: 'footer' });
        else if (next.maxScroll > 0)
          view.dispatch({ type: 'pull', end: 'footer', isFarEnough: -offset > footer.triggerDistance });
      },
      onRelease() {
        view.dispatch({ type: 'release' });
        next.settle();
      },
    });
  }, [view, latest]);

  // Not in the effect itself: under the development double run it would start twice.
  useEffect(() => {
    if (!autoRefreshAfterInit) return;
    const start = setTimeout(() => view.callRefresh());
    return () => clearTimeout(start);
  }, [view, autoRefreshAfterInit]);

  const isHeaderOpen = isOpen(pull.header);
  const isFooterOpen = isOpen(pull.footer) || (enableInfiniteLoad && onLoad !== undefined);
  useLayoutEffect(() => {
    frame?.resize(headerRoom.current as HTMLElement, isHeaderOpen ? header.extent : 0);
  }, [frame, isHeaderOpen, header.extent]);
  useLayoutEffect(() => {
    frame?.resize(footerRoom.current as HTMLElement, isFooterOpen ? footer.extent : 0);
  }, [frame, isFooterOpen, footer.extent]);

  const finished = (pull.header === 'finished' && header) || (pull.footer === 'finished' && footer);
  const shownFor = finished ? finished.completeDuration : null;
  useEffect(() => {
    if (shownFor === null) return;
    const close = setTimeout(() => view.dispatch({ type: 'close' }), shownFor);
    return () => clearTimeout(close);
  }, [view, shownFor]);

  useLoadAtEnd(frame, footerRoom, onLoad && enableInfiniteLoad ? view : null);

  const headerShown = pull.header !== 'inactive' && header.draw({ ...pull, mode: pull.header });
  const footerShown =
    onLoad &&
    pull.header === 'inactive' &&
    pull.task !== 'header' &&
    footer.draw({ ...pull, mode: pull.footer });
  return (
    <div className={style.view}>
      <div ref={frameElement} className={style.frame}>
        <div className={style.above} style={{ background: header.bgColor }}>
          {!isHeaderOpen && headerShown}
        </div>
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: without the focus no key scrolls it. */}
        <div ref={scroller} className={style.scroller} tabIndex={0}>
          <div ref={headerRoom} className={style.room} style={{ background: header.bgColor }}>
            {isHeaderOpen && headerShown}
          </div>
          <div className={style.content}>{children}</div>
          <div ref={footerRoom} className={style.room}>
            {isFooterOpen && footerShown}
          </div>
        </div>
        <div className={style.below}>{!isFooterOpen && footerShown}</div>
      </div>
    </div>
  );
}
