/*
 * Lays out a scrolling area with a header and a footer that appear when it is pulled. The hook
 * holds the state and moves the elements through the refs; this component only decides what is
 * drawn and where. A header or footer that is merely pulled out stands outside the scroller, and
 * an open one moves into a room inside it, where it scrolls with the content.
 */
import type { ReactNode } from 'preact/compat';
import { isOpen } from './pull_state';
import style from './refresh_view.module.css';
import type { RefreshOptions } from './refresh_view_state';
import { useRefreshView } from './use_refresh_view';

interface Props extends RefreshOptions {
  children: ReactNode;
  /** Default: true. */
  autoRefreshAfterInit?: boolean;
  /** With another value the content begins at its top. */
  shows?: unknown;
}

/** A scrolling area that can be pulled beyond its ends, to refresh its content and to load more. */
export function RefreshView({ children, autoRefreshAfterInit = true, shows, ...options }: Props) {
  const { pull, isInfinite, frame, scroller, headerRoom, footerRoom } = useRefreshView(
    options,
    autoRefreshAfterInit,
    shows,
  );
  // Both ends share one pull state, so each gets its own mode, and a failed load never shows as a
  // failure of the header.
  const indicationOf = (end: 'header' | 'footer') => ({
    ...pull,
    mode: pull[end],
    hasFailed: pull.failed === end,
  });
  const header = pull.header !== 'inactive' && options.header.draw(indicationOf('header'));
  // Gives way to the header and to a running refresh, so the two are never drawn together.
  const footer =
    options.onLoad && !header && pull.task !== 'header' && options.footer.draw(indicationOf('footer'));
  const isHeaderInside = isOpen(pull.header);
  // A footer that loads by itself stays inside, with its full height reserved even when it is
  // empty: the observer watches this room to learn when the end comes into sight.
  const isFooterInside = isInfinite || isOpen(pull.footer);
  const background = { background: options.header.bgColor };
  return (
    <div className={style.view}>
      <div ref={frame} className={style.frame}>
        <div className={style.above} style={background}>
          {!isHeaderInside && header}
        </div>
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: without the focus no key scrolls it. */}
        <div ref={scroller} className={style.scroller} tabIndex={0} data-infinite={isInfinite || undefined}>
          <div ref={headerRoom} className={style.room} style={background} role="status">
            {isHeaderInside && header}
          </div>
          <div className={style.content}>{children}</div>
          <div
            ref={footerRoom}
            className={style.room}
            style={{ minHeight: isInfinite ? options.footer.extent : undefined }}
            role="status"
          >
            {isFooterInside && footer}
          </div>
        </div>
        <div className={style.below}>{!isFooterInside && footer}</div>
      </div>
    </div>
  );
}
