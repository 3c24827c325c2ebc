import { type ReactNode, useRef } from 'preact/compat';
import { KQCupertinoPageScaffold, KQIcons, KQNavigationBar, usePress } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { closePage } from '@/toolkit/page_container';
import style from './side_page.module.css';

/** A page that the host shows at the right. */
export function SidePage({ title, children }: { title: string; children: ReactNode }) {
  const view = useRef<HTMLDivElement>(null);
  const closeItem = { text: '关闭', icon: KQIcons.close, onPressed: () => closePage(view.current) };
  return (
    <div ref={view} className={style.page}>
      <KQCupertinoPageScaffold
        navigationBar={<KQNavigationBar title={title} leadingItems={[]} trailingItems={[closeItem]} />}
      >
        {children}
      </KQCupertinoPageScaffold>
    </div>
  );
}

const ACROSS = 4;

interface TilesProps<Item> {
  items: readonly Item[];
  textOf: (item: Item) => string;
  /** What the page answers when this one is tapped. */
  resultOf: (item: Item) => Record<string, unknown>;
}

/** Things to choose from, four to a row. */
export function Tiles<Item>({ items, textOf, resultOf }: TilesProps<Item>) {
  const lines = Array.from({ length: Math.ceil(items.length / ACROSS) }, (_, line) => line * ACROSS);
  return (
    <div className={style.tiles}>
      <LongList
        rowHeight={84}
        rows={rowsOf(lines, Number, (first) => (
          <div className={style.line}>
            {items.slice(first, first + ACROSS).map((item, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the list stays as it is
              <Tile key={index} text={textOf(item)} result={resultOf(item)} />
            ))}
          </div>
        ))}
      />
    </div>
  );
}

const Tile = ({ text, result }: { text: string; result: Record<string, unknown> }) => (
  <button
    type="button"
    className={style.tile}
    {...usePress(({ currentTarget }) => closePage(currentTarget, result))}
  >
    <span>{text}</span>
  </button>
);
