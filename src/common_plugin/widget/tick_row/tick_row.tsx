import type { ReactNode } from 'preact/compat';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './tick_row.module.css';

interface Props {
  isChosen: boolean;
  onTap: (row: Element) => unknown;
  /** A line below it. */
  hasLine?: boolean;
  children: ReactNode;
}

/** A row to choose, blue and ticked when it is chosen. */
export const TickRow = ({ isChosen, onTap, hasLine, children }: Props) => (
  <button
    type="button"
    className={style.row}
    data-line={hasLine || undefined}
    aria-pressed={isChosen}
    {...usePress((event) => onTap(event.currentTarget))}
  >
    <div>{children}</div>
    {isChosen && <KQIcon icon={KQIcons.tick} size={20} />}
  </button>
);
