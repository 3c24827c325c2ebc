import { usePress } from '@/qelkitplugins_ui';
import style from './cells.module.css';

/** An entry of a line's menu. */
export const ItemMoreAction = ({ title, onPressed }: { title: string; onPressed: () => unknown }) => (
  <button type="button" className={style.action} {...usePress(onPressed)}>
    {title}
  </button>
);
