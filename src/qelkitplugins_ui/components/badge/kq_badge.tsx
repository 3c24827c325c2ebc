import type { ReactNode } from 'preact/compat';
import style from './badge.module.css';

interface Props {
  /** The count. Nothing shows for "0" and "". */
  text: string;
  /** How far the badge keeps from the corner of what it lies on; below zero it sticks out. */
  position?: { top: number; right: number };
  children: ReactNode;
}

/** Lays a red count over the top right corner of something. */
export const KQBadge = ({ text, position = { top: -4, right: -4 }, children }: Props) => (
  <span className={style.holder}>
    {children}
    {text !== '' && text !== '0' && (
      <span className={style.badge} style={position}>
        {text}
      </span>
    )}
  </span>
);
