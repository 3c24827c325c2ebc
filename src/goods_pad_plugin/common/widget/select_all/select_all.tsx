import type { ReactNode } from 'preact/compat';
import { CheckMark, usePress } from '@/qelkitplugins_ui';
import style from './select_all.module.css';

interface Props {
  title: string;
  isSelectAll: boolean;
  onChanged: (isSelectAll: boolean) => unknown;
  /** Stands beside the title. */
  children?: ReactNode;
}

/** Ticks all goods that are there, or takes all ticks away. */
export const SelectAll = ({ title, isSelectAll, onChanged, children }: Props) => (
  <button
    type="button"
    aria-pressed={isSelectAll}
    className={style.selectAll}
    {...usePress(() => onChanged(!isSelectAll))}
  >
    <CheckMark value={isSelectAll} />
    {title}
    {children}
  </button>
);
