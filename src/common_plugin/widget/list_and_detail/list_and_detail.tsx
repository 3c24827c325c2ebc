import type { ReactNode } from 'preact/compat';
import style from './list_and_detail.module.css';

interface Props {
  list: ReactNode;
  /** Of the list. Default: 440. */
  width?: number;
  children: ReactNode;
}

/** A list at the left, and beside it what is chosen there. */
export const ListAndDetail = ({ list, width = 440, children }: Props) => (
  <div className={style.page}>
    <div className={style.list} style={{ width }}>
      {list}
    </div>
    <div className={style.detail}>{children}</div>
  </div>
);
