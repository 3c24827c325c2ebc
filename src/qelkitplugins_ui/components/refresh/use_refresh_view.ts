import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'preact/compat';
import { useLatest } from '@/toolkit/use_latest';
import { useRedraw } from '@/toolkit/use_redraw';
import { isOpen } from './pull_state';
import { type RefreshOptions, RefreshViewState } from './refresh_view_state';

/** The parts of the list on the screen, and what moves them. */
export function useRefreshView(options: RefreshOptions, autoRefreshAfterInit: boolean, shows: unknown) {
  const { onLoad, header, footer } = options;
  const latest = useLatest(options);
  const redraw = useRedraw();
  const [view] = useState(() => new RefreshViewState(latest, redraw));
  const frame = useRef<HTMLDivElement>(null);
  const scroller = useRef<HTMLDivElement>(null);
  const headerRoom = useRef<HTMLDivElement>(null);
  const footerRoom = useRef<HTMLDivElement>(null);
  const { pull } = view;
  const controller = options.controller ?? view.ownController;
  const isInfinite = onLoad !== undefined && footer.enableInfiniteLoad === true;

  useLayoutEffect(() => controller.bind(view), [controller, view]);
  useLayoutEffect(() => view.attach(frame.current as HTMLElement, scroller.current as HTMLElement), [view]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is what the content belongs to
  useLayoutEffect(() => view.frame?.scroller.scrollTo(0, 0), [view, shows]);
  useRoom(view, headerRoom, isOpen(pull.header) ? header.extent : 0);
  useRoom(view, footerRoom, isOpen(pull.footer) && !isInfinite ? footer.extent : 0);
  useAutoRefresh(view, autoRefreshAfterInit);
  useClosing(view, pull.header === 'finished' ? header : footer);
  useLoadAtEnd(view, footerRoom, isInfinite);
  const isFooterIdle = isInfinite && pull.footer === 'inactive';
  useEffect(() => {
    if (isFooterIdle) view.frame?.hideFooter(footer.extent);
  }, [view, isFooterIdle, footer.extent]);
  return { pull, isInfinite, frame, scroller, headerRoom, footerRoom };
}

function useRoom(view: RefreshViewState, room: RefObject<HTMLElement | null>, height: number) {
  useLayoutEffect(() => view.frame?.resize(room.current as HTMLElement, height), [view, room, height]);
}

function useAutoRefresh(view: RefreshViewState, isWanted: boolean) {
  useEffect(() => {
    if (isWanted) view.callRefresh();
  }, [view, isWanted]);
  const isFirstFinished = isWanted && view.pull.runs === 1 && view.pull.header === 'finished';
  useLayoutEffect(() => {
    if (isFirstFinished) view.frame?.scroller.scrollTo(0, 0);
  }, [view, isFirstFinished]);
}

function useClosing(view: RefreshViewState, { completeDuration }: { completeDuration: number }) {
  const isFinished = view.pull.header === 'finished' || view.pull.footer === 'finished';
  useEffect(() => {
    if (!isFinished) return;
    const close = setTimeout(() => view.dispatch({ type: 'close' }), completeDuration);
    return () => clearTimeout(close);
  }, [view, isFinished, completeDuration]);
}

/** As long as its end is in sight, no task runs, the last load hasn't failed and there is more, a list loads more. */
function useLoadAtEnd(view: RefreshViewState, end: RefObject<HTMLElement | null>, isInfinite: boolean) {
  const { task, runs, noMore } = view.pull;
  const mayLoad = isInfinite && !task && noMore !== true;
  // biome-ignore lint/correctness/useExhaustiveDependencies(runs): the first record after each task says where the end is now
  useLayoutEffect(() => {
    if (!mayLoad) return;
    // After a failure, or where nobody has said that there is more, the end must first leave sight.
    let isWanted = noMore === false;
    const look = (records: IntersectionObserverEntry[]) => {
      for (const { isIntersecting } of records) {
        if (isIntersecting && isWanted) view.dispatch({ type: 'start', end: 'footer' });
        isWanted ||= !isIntersecting;
      }
    };
    // An end that only touches the lower edge is not in sight yet.
    const options = { root: view.frame?.scroller, rootMargin: '0px 0px -1px' };
    const observer = new IntersectionObserver(look, options);
    observer.observe(end.current as HTMLElement);
    return () => observer.disconnect();
  }, [view, end, mayLoad, noMore, runs]);
}
