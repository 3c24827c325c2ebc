/*
 * Shows the pull-to-refresh list in several gallery states, with a timer in the place of a server.
 * The sample page keeps only a row count and a refresh counter, and derives its rows from them at
 * each render. A pull or the button starts a task, the timer answers, and the answer both ends the
 * task through the controller and changes the count.
 */
import { useRef, useState } from 'preact/compat';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQEmptyView } from '../empty_widget/kq_empty_view';
import { KQRefresh } from './kq_refresh';
import { KQRefreshController } from './kq_refresh_controller';

interface Options {
  /** How many rows a page has, and after how many rows there are no more. */
  pageSize?: number;
  total?: number;
  enableInfiniteLoad?: boolean;
  shouldHideAllText?: boolean;
  refreshHeaderBgColor?: string;
}

/**
 * Returns the timer's id, not a promise, so no task ends by itself here: each reply has to call
 * the controller's finish method.
 */
const later = (reply: () => void) => setTimeout(reply, 800);

/** A list of records as a page would keep it. */
export function Records({ pageSize = 20, total = 70, ...options }: Options) {
  const [count, setCount] = useState(0);
  const [version, setVersion] = useState(0);
  // The controller has to stay the same across renders, because a reply that is still waiting ends
  // its task through it.
  const controller = useRef(new KQRefreshController()).current;
  const refresh = () =>
    later(() => {
      controller.finishRefresh();
      // A refresh of a first page leaves the count as it was; the new number in each row is then
      // all that shows that it happened.
      setVersion((before) => before + 1);
      setCount(Math.min(pageSize, total));
    });
  const load = () =>
    later(() => {
      // With the defaults the count goes 20, 40, 60, 70: the last step is cut to the total, and
      // only then is noMore true.
      const next = Math.min(total, count + pageSize);
      controller.finishLoad({ noMore: next === total });
      setCount(next);
    });
  const rows = Array.from({ length: count }, (_, index) => index + 1);
  return (
    <div style={{ width: 440, height: 560, border: '1px solid var(--kq-line)', background: 'white' }}>
      <button type="button" style={{ height: 40 }} onClick={() => controller.callRefresh()}>
        搜索
      </button>
      <div style={{ height: 518 }}>
        <KQRefresh
          refreshController={controller}
          onRefreshCallback={refresh}
          onLoadCallback={load}
          {...options}
        >
          <LongList rows={rowsOf(rows, Number, (row) => <Row number={row} version={version} />)} />
        </KQRefresh>
      </div>
    </div>
  );
}

const Row = ({ number, version }: { number: number; version: number }) => (
  <div style={{ height: 72, padding: 16, borderBottom: '1px solid var(--kq-line)' }}>
    记录 {number}（第 {version} 次刷新）
  </div>
);

export default {
  title: 'Refresh list',
  states: {
    'pulled up to load more': () => <Records />,
    'loads more by itself': () => <Records enableInfiniteLoad />,
    'short, loads when pulled up': () => <Records pageSize={3} enableInfiniteLoad />,
    'without texts, coloured header': () => <Records shouldHideAllText refreshHeaderBgColor="#e5f2ff" />,
    'no list at all': () => (
      <div style={{ width: 440, height: 300, background: 'white' }}>
        <KQRefresh onRefreshCallback={(controller) => later(() => controller.finishRefresh())}>
          <KQEmptyView assetType="search" title="暂无数据" />
        </KQRefresh>
      </div>
    ),
  },
} satisfies GalleryEntry;
