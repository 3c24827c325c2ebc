import type { ReactNode } from 'preact/compat';
import style from './goods_section.module.css';

interface Props {
  title?: string;
  /** Stands there while the section has no lines. */
  tips?: string;
  isEmpty: boolean;
  /** The table. */
  children: ReactNode;
}

/** The lines of an order, or of one part of it. */
export const GoodsSection = ({ title, tips = '请添加商品', isEmpty, children }: Props) => (
  <section>
    {title && <h2 className={style.title}>{title}</h2>}
    {isEmpty ? <p className={style.tips}>{tips}</p> : children}
  </section>
);
