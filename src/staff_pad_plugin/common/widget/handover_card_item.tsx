import type { ReactNode } from 'preact/compat';
import style from './handover_card_item.module.css';

interface Props {
  leftContent: string;
  middleContent?: string;
  rightContent?: string;
  look?: 'heading' | 'total';
}

/** The rows of a card: their amounts stand below each other, however long one of them is. */
export const HandoverCardRows = ({ children }: { children: ReactNode }) => (
  <div className={style.rows}>{children}</div>
);

/** A row of up to three texts in `HandoverCardRows`. One without a text leaves its room to the others. */
export const HandoverCardItem = ({ leftContent, middleContent, rightContent, look }: Props) => (
  <p className={style.row} data-look={look}>
    <span>{leftContent}</span>
    {middleContent && <span>{middleContent}</span>}
    {rightContent && <span>{rightContent}</span>}
  </p>
);
