import { flushSync, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'preact/compat';
import type { LinkedScrollGroup } from '@/toolkit/linked_scroll';
import { useRedraw } from '@/toolkit/use_redraw';
import type { ListPosition } from './list_position';
import { type ListRows, ListWindow } from './list_window';
import style from './long_list.module.css';
import { scrollerOf } from './scroller';

interface LongListProps {
  rows: ListRows;
  /** Stays at the top of the scrolling area while the rows pass under it. */
  header?: ReactNode;
  /** Lets the rows and the header scroll sideways together, when they are wider than the list. */
  sideways?: LinkedScrollGroup;
  /** For effects that bring a row into view. */
  position?: ListPosition;
  /** Roughly how high a row is, until the first ones have been drawn. */
  rowHeight?: number;
}

/**
 * A list of any length: only the rows in view and some around them are in the document. It scrolls with the area
 * that it stands in, beside whatever else stands there, also further lists.
 *
 * To pin a column, give its cells `position: sticky; left: 0` and a background.
 */
export function LongList({ rows, header, sideways, position, rowHeight = 80 }: LongListProps) {
  const list = (
    <div ref={sideways?.attach} className={sideways && style.sideways}>
      <WindowedRows rows={rows} position={position} rowHeight={rowHeight} />
    </div>
  );
  if (!header) return list;
  return (
    <section>
      <div ref={keepClear} className={style.header}>
        <div ref={sideways?.attach} className={sideways && style.sideways}>
          <div className={style.wide}>{header}</div>
        </div>
      </div>
      {list}
    </section>
  );
}

/** What is scrolled to, also by the keyboard, must not end up under the header. */
function keepClear(header: HTMLElement | null) {
  if (!header) return;
  let scroller: HTMLElement | null = null;
  // Its height is not asked for at once: the browser would have to lay out the page twice.
  const resized = new ResizeObserver(() => {
    scroller ??= scrollerOf(header);
    scroller.style.scrollPaddingTop = `${header.offsetHeight}px`;
  });
  resized.observe(header);
  return () => {
    resized.disconnect();
    scroller?.style.removeProperty('scroll-padding-top');
  };
}

function WindowedRows({
  rows,
  position,
  rowHeight,
}: Pick<LongListProps, 'rows' | 'position'> & { rowHeight: number }) {
  const element = useRef<HTMLUListElement>(null);
  const draw = useRedraw();
  const [window] = useState(
    () => new ListWindow(rows, rowHeight, (inEvent) => (inEvent ? flushSync(draw) : draw())),
  );
  window.follow(rows);
  useLayoutEffect(() => window.attach(element.current as HTMLUListElement, position), [window, position]);
  useLayoutEffect(() => window.settle());
  useEffect(() => {
    const idle = requestIdleCallback(() => window.drawAhead(), { timeout: 200 });
    return () => cancelIdleCallback(idle);
  });

  const row = (index: number) => (
    <li
      key={String(rows.keyAt(index))}
      aria-setsize={rows.count}
      aria-posinset={index + 1}
      className={style.row}
      style={window.isInFlow(index) ? undefined : { position: 'absolute', top: window.offsetOf(index) }}
    >
      {rows.draw(index)}
    </li>
  );
  return (
    <div className={style.wide}>
      <div style={{ height: window.offsetOf(window.start) }} />
      <ul ref={element} className={style.rows}>
        {window.drawn.map(row)}
      </ul>
      <div style={{ height: window.offsetOf(rows.count) - window.offsetOf(window.end) }} />
    </div>
  );
}
