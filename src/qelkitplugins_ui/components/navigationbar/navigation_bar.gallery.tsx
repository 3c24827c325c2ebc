/*
 * Supplies the gallery with examples of the navigation bar, alone and at the top of a page, as
 * functions keyed by the name of their state. The examples share constant items whose actions do
 * nothing. Just the opener has an effect: it puts a page on the stack, whose bar then finds its
 * way back by itself.
 */
import { useRef } from 'preact/compat';
import { openPage } from '@/toolkit/page_container';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQButton } from '../button/kq_button';
import { KQIcons } from '../icon/kq_icons';
import { KQCupertinoPageScaffold } from '../scaffold_page/kq_cupertino_page_scaffold';
import { KQNavigationBar } from './kq_navigation_bar';
import { goBackItem } from './kq_navigation_bar_item';

/**
 * Given by hand, so that the arrow doesn't depend on a page to go back to. The empty action also
 * takes over the system's back while such a bar is drawn.
 */
const leadingItems = [goBackItem(() => {})];
const trailingItems = [
  { text: '扫码', icon: KQIcons.scan, onPressed: () => {} },
  { text: '保存', onPressed: () => {} },
];
const long = '门店入库单据的标题很长，中间放不下的时候应当让开两边的按钮，并且以省略号结束，而不是盖住它们';
/**
 * A bounded height, so that the thirty lines have to scroll within the example.
 */
const screen = { height: 240, border: '1px solid #e0e0e0' };

const Lines = () => (
  <ol style={{ padding: 16 }}>
    {Array.from({ length: 30 }, (_, line) => `第 ${line + 1} 行`).map((line) => (
      <li key={line}>{line}</li>
    ))}
  </ol>
);

/**
 * The element to open from is read at the tap, when it is mounted. The new bar gets no leading
 * items, so its arrow comes from `useCanPop` and closes the page.
 */
function Opener() {
  const anchor = useRef<HTMLDivElement>(null);
  const open = () =>
    openPage(anchor.current, () => (
      <KQCupertinoPageScaffold navigationBar={<KQNavigationBar title="上一页可以返回" />}>
        <Lines />
      </KQCupertinoPageScaffold>
    ));
  return (
    <div ref={anchor}>
      <KQButton size="normal" type="ghost" title="打开页面" onPressed={open} />
    </div>
  );
}

export default {
  title: 'Navigation bar and page',
  states: {
    big: () => <KQNavigationBar title="入库单" {...{ leadingItems, trailingItems }} />,
    normal: () => <KQNavigationBar title="入库单" isBig={false} {...{ leadingItems, trailingItems }} />,
    'long title': () => <KQNavigationBar title={long} {...{ leadingItems, trailingItems }} />,
    'title that leaves the middle': () => (
      <KQNavigationBar title={long.slice(0, 34)} trailingItems={[{ text: '把所选商品全部移出当前分组' }]} />
    ),
    'back arrow with a text': () => <KQNavigationBar title="换货记录" hasBack="订单详情" />,
    'no line, coloured': () => <KQNavigationBar title="入库单" hideDivider backgroundColor="#e5f2ff" />,
    page: () => (
      <div style={screen}>
        <KQCupertinoPageScaffold
          navigationBar={<KQNavigationBar title="入库单" leadingItems={leadingItems} />}
        >
          <Lines />
        </KQCupertinoPageScaffold>
      </div>
    ),
    'page under a translucent bar': () => (
      <div style={screen}>
        <KQCupertinoPageScaffold
          navigationBar={<KQNavigationBar title="入库单" backgroundColor="rgba(255, 255, 255, 0.8)" />}
        >
          <Lines />
        </KQCupertinoPageScaffold>
      </div>
    ),
    'page that leads back': () => <Opener />,
  },
} satisfies GalleryEntry;
