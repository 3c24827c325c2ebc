import type { ReactNode } from 'preact/compat';
import { usePress } from '@/qelkitplugins_ui';
import style from './cells.module.css';

interface Props {
  title: string;
  /** Gets the link itself, to open something beside it. */
  onPressed?: (link: Element) => unknown;
}

/** A text that does something when it is tapped: an entry of a line's menu, say. */
export const ItemMoreAction = ({ title, onPressed }: Props) => (
  <button
    type="button"
    data-once
    className={style.action}
    {...usePress(onPressed && (({ currentTarget }) => onPressed(currentTarget)))}
  >
    {title}
  </button>
);

/** Several below each other. Each has room for a finger: one of them may take the line out. */
export const ItemMoreActions = ({ children }: { children: ReactNode }) => (
  <div className={style.actions}>{children}</div>
);
