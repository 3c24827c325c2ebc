import type { ReactNode } from 'preact/compat';
import style from './list_and_detail.module.css';

/** A list at the left, and beside it what is chosen there. */
export const ListAndDetail = ({ list, children }: { list: ReactNode; children: ReactNode }) => (
  <div className={style.page}>
    <div className={style.list}>{list}</div>
    <div className={style.detail}>{children}</div>
  </div>
);
