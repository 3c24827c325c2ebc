import type { ReactNode } from 'preact/compat';
import { KQEmptyView } from '@/qelkitplugins_ui';
import style from './goods.module.css';

interface Props {
  title: string;
  /** Counts the goods, in one line. */
  summary?: string;
  /** Stands in place of a table without lines. */
  emptyText?: string | false;
  /** The table: a `GoodsGrid`. */
  children: ReactNode;
}

/** A table of goods with its heading; an order can have two. */
export const Goods = ({ title, summary, emptyText, children }: Props) => (
  <section className={style.card}>
    <h2 className={style.title}>{title}</h2>
    {summary !== undefined && <p className={style.summary}>{summary}</p>}
    <div className={style.table}>
      {emptyText ? <KQEmptyView assetType="data" title={emptyText} /> : children}
    </div>
  </section>
);
