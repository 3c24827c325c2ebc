import type { FunctionComponent } from 'preact/compat';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { PageBuilder } from '@/toolkit/page_container';
import style from './stock_page.module.css';

/** One part of the page: a title, and pieces that show what they hand back. */
export interface StockSample {
  title: string;
  View: FunctionComponent;
}

const found = import.meta.glob('./*.sample.tsx', { eager: true, import: 'default' });
const samples = Object.values(found as Record<string, StockSample>);

/** Tries out what the stock pages are put together from; each `*.sample.tsx` beside this file adds a part. */
export const stockPage: PageBuilder = () => (
  <KQCupertinoPageScaffold navigationBar={<KQNavigationBar title="库存组件" />}>
    <div className={style.page}>
      {samples.map(({ title, View }) => (
        <section key={title} aria-label={title}>
          <h2>{title}</h2>
          <View />
        </section>
      ))}
    </div>
  </KQCupertinoPageScaffold>
);
