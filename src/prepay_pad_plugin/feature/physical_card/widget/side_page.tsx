import type { ReactNode } from 'preact/compat';
import { KQCupertinoPageScaffold, KQNavigationBar, usePress } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { closePage } from '@/toolkit/page_container';
import style from './side_page.module.css';

/** A page that the host shows at the right. */
export const SidePage = ({ title, children }: { title: string; children: ReactNode }) => (
  <KQCupertinoPageScaffold navigationBar={<KQNavigationBar title={title} hasClose />}>
    {children}
  </KQCupertinoPageScaffold>
);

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
